#!/usr/bin/python3
"""Plays the built page as somebody with a phone would, in a real browser: test.py SITE [FOLDER for pictures]"""
import functools
import http.server
import json
import pathlib
import sys
import tempfile
import threading
import time
import traceback

from browser import Browser, Page

site = pathlib.Path(sys.argv[1]).resolve()
pictures = pathlib.Path(sys.argv[2] if len(sys.argv) > 2 else tempfile.mkdtemp())
pictures.mkdir(parents=True, exist_ok=True)

# A page that can be told how long the player was away.
CLOCK = "self.away = 0; { const now = Date.now; Date.now = () => now() + away; }"

# A browser that opens another page only in a frame that a touch has asked for, as on some phones.
STRICT = """{ let isAsked = false; const frame = requestAnimationFrame;
	self.requestAnimationFrame = action => { const asked = isAsked; return frame(time => { isAsked = asked; action(time); isAsked = false; }); };
	addEventListener('touchend', () => { isAsked = true; setTimeout(() => { isAsked = false; }); }, true);
	self.open = address => { if(isAsked) self.opened = address; }; }"""


def tell_start(visit, page):
	"""What it took until the game's first picture."""
	seconds, fetched, memory = page.wait(lambda: page.run("""performance.getEntriesByName('shown').map(
		({startTime}) => [startTime / 1000, performance.getEntriesByType('resource').reduce((sum, file) =>
			sum + (file.responseEnd < startTime ? file.transferSize : 0), 0) / 1e6, wasmMemory.buffer.byteLength / 1e6])[0]"""),
		"the first picture")
	print(f"  {visit}: {seconds:.1f} s and {fetched:.1f} MB until the first picture, {memory:.0f} MB of memory")


class Server:
	"""The folder on a port of this computer, which browsers trust like an https address."""

	class Handler(http.server.SimpleHTTPRequestHandler):
		def log_message(self, *_):
			pass

		def end_headers(self):
			self.send_header("Content-Security-Policy", "default-src 'self' 'unsafe-inline' 'wasm-unsafe-eval'")
			self.send_header("Vary", "Accept-Encoding, User-Agent")
			super().end_headers()

	def __init__(self, port=0):
		handler = functools.partial(self.Handler, directory=site)
		self.server = http.server.ThreadingHTTPServer(("127.0.0.1", port), handler)
		self.port = self.server.server_port
		self.address = f"http://localhost:{self.port}/"
		threading.Thread(target=self.server.serve_forever, daemon=True).start()

	def stop(self):
		self.server.shutdown()
		self.server.server_close()


def hide(page, hidden):
	"""What a browser says when the player goes to another app and comes back."""
	page.run(f"""for(const [name, value] of [['hidden', {str(hidden).lower()}], ['visibilityState', '{'hidden' if hidden else 'visible'}']])
			Object.defineProperty(document, name, {{value, configurable: true}});
		document.dispatchEvent(new Event('visibilitychange'))""")


def kept(page, record):
	"""One of the player's files as the browser has stored it."""
	return json.loads(page.run("""new Promise(done => { indexedDB.open('Lampwagon Camp').onsuccess = event => {
		const asked = event.target.result.transaction('files').objectStore('files').get('/camp/RECORD.json');
		asked.onsuccess = () => done(asked.result ? new TextDecoder().decode(asked.result) : '{}'); }; })""".replace("RECORD", record)))


def tutorial(page):
	"""How far it was when the game was last saved."""
	return kept(page, "ChapterSaveData").get("chapterDic", {}).get("1", {}).get("curNewbieID", 0)


def follow_tutorial(page):
	"""Does what the tutorial asks for next."""
	for _ in range(6):
		asked = page.wait(lambda: next(filter(None, (page.find("GuidePanel", part)
			for part in ("clickBtn", "talkBgButton", "tipsNode"))), None), "the tutorial asks for something")
		page.tap(*asked[:2])
		page.look(20)


def wait_for_camp(page, when):
	page.wait(lambda: page.find("HomePagePanel", "sleepBtn"), f"the camp shows {when}")


def begin(browser, server, words="", **more):
	"""The first start, with more words for the program."""
	page = Page(browser, server.address + "#" + words, **more)
	accept_notice(page)
	return page


def accept_notice(page):
	page.press("notice", "Yes_Btn")
	wait_for_camp(page, "after the first start")


def read_terms(page):
	if words := page.find("notice", "content_text1"):
		page.tap(words[0] + 4, words[1] + 1)  # on its third line
	return "terms" in page.run("self.opened || ''")


def new_player(browser, server):
	"""A new player follows the tutorial and loads the page again"""
	page = Page(browser, server.address, before=STRICT)
	tell_start("first visit", page)
	page.wait(lambda: read_terms(page), "a tap on the terms opens them")
	accept_notice(page)
	assert page.run("light.released === false"), "the screen stays lit for whoever watches"
	page.save(pictures / "first.png")
	while tutorial(page) < 2:
		hide(page, False)
		follow_tutorial(page)
		page.save(pictures / "tutorial.png")
		hide(page, True) # which saves
	assert page.run("Module.SDL2.audioContext.state") == "suspended", "a hidden page is silent"
	done = tutorial(page)
	hide(page, False)

	page.wait(lambda: page.run("navigator.serviceWorker.ready.then(() => true)"), "the browser keeps the game")
	page.reload()
	tell_start("second visit", page)
	wait_for_camp(page, "after a reload")
	assert tutorial(page) == done, "a reload changes nothing"


def old_player(browser, server):
	"""Two hours away, the gesture that leads back, a turned phone, no network"""
	page = begin(browser, server, "--no-tutorial", before=CLOCK)
	page.run("caches.open('another app').then(() => true)")
	hide(page, True)
	page.run("away = 7200e3")
	hide(page, False)
	page.wait(lambda: page.find("OffLinePanel", "takeBtn"), "what happened in two hours shows")
	page.save(pictures / "away.png")

	page.run("history.back()")
	page.wait(lambda: not page.find("OffLinePanel", "takeBtn"), "going back closes the panel")
	page.press("HomePagePanel", "setUpBtn")
	page.wait(lambda: page.find("SettingPanel", "closeBtn"), "the settings show")
	page.run("history.back()")
	page.wait(lambda: not page.find("SettingPanel", "closeBtn"), "going back closes the settings")
	page.run("history.back()")
	page.look(20)
	wait_for_camp(page, "after going back with nothing open")

	high = page.find("HomePagePanel", "setUpBtn")[1]
	page.turn(915, 412)
	page.wait(lambda: page.run("Module.canvas.width > Module.canvas.height"), "the picture turns with the phone")
	page.press("HomePagePanel", "setUpBtn")
	page.wait(lambda: page.find("SettingPanel", "closeBtn"), "the settings show on a turned phone")
	page.save(pictures / "turned.png")
	page.turn(412, 915)
	page.wait(lambda: page.run("Module.canvas.width < Module.canvas.height"), "the picture turns back")
	page.ask("Emulation.setSafeAreaInsetsOverride", insets={"top": 50, "bottom": 34})
	page.wait(lambda: page.find("HomePagePanel", "setUpBtn")[1] > high + 5, "nothing is behind a notch that shows late")
	page.wait(lambda: abs(page.run("canvas.width / canvas.height * canvas.clientHeight / canvas.clientWidth") - 1) < .01,
		"the picture is not squeezed")

	page.wait(lambda: page.run("navigator.serviceWorker.ready.then(() => true)"), "the browser keeps the game")
	assert page.run("caches.has('another app')"), "it leaves what others on this host keep alone"
	server.stop()
	page.reload()
	wait_for_camp(page, "without a network")
	assert page.run("fetch('index.html').then(page => page.ok, () => false)"), "also by its longer address"

	page.run("history.back()")
	page.wait(lambda: not page.run("history.state"), "going back with nothing open leads to the page's first step")
	page.run("setTimeout(() => history.back())")
	page.wait(lambda: page.run("location.href") == "about:blank", "the next step leaves the page")


def other_language(browser, server):
	"""A phone that speaks Chinese, with its own characters from the start, from a link that means harm"""
	player = "delete Navigator.prototype.webdriver"
	page = Page(browser, server.address + "#--help", language="zh-TW", before=player)  # which would end the program
	words = page.wait(lambda: page.find("notice", "Yes_Btn"), "the notice shows")[2]
	assert words == "同意", f"the game speaks Chinese, not {words}"
	page.save(pictures / "chinese.png")
	fetched = page.run("performance.getEntriesByType('resource').map(one => one.name.split('/').pop().split('.')[0])")
	assert fetched.index("face3") < fetched.index("face0"), f"the characters come with the start, not after {fetched}"


def two_pages(browser, server):
	"""A second page waits until the first one is closed in the middle, and nothing is lost"""
	first = begin(browser, server, "--no-tutorial")
	second = Page(browser, server.address)
	second.wait(lambda: "another page" in second.says(), "the second page says why it waits")
	first.ask("Page.bringToFront")
	first.press("HomePagePanel", "setUpBtn")
	first.press("SettingPanel", "btnSwitchMusic")
	first.look()
	first.close()
	wait_for_camp(second, "once the first page is closed")
	assert not kept(second, "PlayerData")["musicType"], "music stays off"
	assert second.says() == ""


def is_whole(page):
	"""Whether the browser has stored the camp as it is now; not while it opens its store anew."""
	return page.run("""store && Promise.all(FS.readdir('/camp').filter(name => name.endsWith('.json')).map(async name =>
		String(await answer(store.transaction('files').objectStore('files').get('/camp/' + name))) == FS.readFile('/camp/' + name)))
		.then(all => all.every(Boolean))""")


def troubles(browser, server):
	"""A browser that is too old, a phone that is full, a cut connection to what it stores, and a fault in the program"""
	old = Page(browser, server.address, before="HTMLCanvasElement.prototype.getContext = () => null")
	old.wait(lambda: "too old" in old.says(), "an old browser is told")
	old.run("""fetch('.').then(page => page.text()).then(text => document.body.append(
		Object.assign(document.createElement('iframe'), {srcdoc: text.replaceAll('??=', '?!=')})))""")
	old.wait(lambda: "too old" in old.run("frames[0].document.querySelector('p')?.textContent || ''"),
		"so is one that can't read the page's script")
	old.close()
	page = Page(browser, server.address + "#--no-tutorial")
	page.ask("Storage.overrideQuotaForOrigin", origin=server.address, quotaSize=1)
	accept_notice(page)
	hide(page, True)
	page.wait(lambda: "be saved" in page.says(), "a full phone is told")
	page.ask("Storage.overrideQuotaForOrigin", origin=server.address)
	hide(page, False)
	hide(page, True)
	page.wait(lambda: page.says() == "", "it is well again")
	assert is_whole(page), "what had no room is stored later"

	page.run("store.close()")
	hide(page, False)
	hide(page, True)
	page.wait(lambda: is_whole(page), "it goes on saving")

	page.run("setTimeout(() => Module.ccall('FindOnPage', 'string', ['number', 'number'], [-9, -9]))")
	page.wait(lambda: "has stopped" in page.says(), "a fault in the program is told")
	page.run("isOld = true")
	page.tap(50, 16)
	page.wait(lambda: not page.run("self.isOld"), "a tap begins again")
	wait_for_camp(page, "after a fault")

	refusal = page.ask("Page.addScriptToEvaluateOnNewDocument", source="HTMLCanvasElement.prototype.getContext = () => null")
	page.reload()
	page.wait(lambda: "has stopped" in page.says(), "a browser that draws nothing for a while is not too old")
	page.ask("Page.removeScriptToEvaluateOnNewDocument", **refusal)
	page.tap(50, 16)
	wait_for_camp(page, "when it draws again")


def lost_camp(browser, server):
	"""A browser that does not open the camp at one start, and one that has deleted it"""
	page = begin(browser, server, "--no-tutorial")
	hide(page, True)
	refusal = page.ask("Page.addScriptToEvaluateOnNewDocument", source="IDBFactory.prototype.open = () => ({})")
	page.reload()
	page.wait(lambda: "without saving" in page.says(), "a browser that never answers is told")
	page.tap(50, 16)
	accept_notice(page)
	hide(page, True)
	hide(page, False)
	page.wait(lambda: page.find("UIRoot", "unsaved"), "a sign reminds that nothing is kept")
	hide(page, True)
	page.ask("Page.removeScriptToEvaluateOnNewDocument", **refusal)
	page.reload()
	wait_for_camp(page, "as it was")

	page.ask("Page.navigate", url="about:blank")
	page.ask("Storage.clearDataForOrigin", origin=server.address, storageTypes="indexeddb")
	page.ask("Page.navigate", url=server.address)
	page.wait(lambda: "deleted your camp" in page.says(), "nobody begins anew without a word")


def hasty_browser(browser, server):
	"""A browser that drops what a page stores while it goes, and one that has cut the connection"""
	page = begin(browser, server, "--no-tutorial")
	hide(page, True)
	hide(page, False)
	for music, fault in [
		(False, "IDBDatabase.prototype.transaction = () => ({objectStore: () => ({put() {}, delete() {}}), commit() {}})"),
		(True, "store.close(); IDBFactory.prototype.open = () => ({})"),
	]:
		page.run(fault)
		page.press("HomePagePanel", "setUpBtn")
		page.press("SettingPanel", "btnSwitchMusic")
		page.look()
		hide(page, True)
		page.reload()
		wait_for_camp(page, "after a reload")
		page.wait(lambda: kept(page, "PlayerData")["musicType"] == music, "music stays as it was chosen")


TESTS = [new_player, old_player, other_language, two_pages, troubles, lost_camp, hasty_browser]


def main():
	wanted = [test for test in TESTS if len(sys.argv) < 4 or test.__name__ in sys.argv[3:]]
	failed = 0
	for test in wanted:
		name, start = test.__doc__.strip(), time.monotonic()
		browser, server = Browser(), Server()
		try:
			test(browser, server)
			print(f"{name}: passed in {time.monotonic() - start:.0f} s", flush=True)
		except Exception:
			failed += 1
			traceback.print_exc()
			print(f"{name}: FAILED", flush=True)
		browser.close()
		server.stop()
	print(f"{len(wanted) - failed} passed, {failed} failed")
	return failed > 0


sys.exit(main())
