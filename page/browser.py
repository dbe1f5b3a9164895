"""A phone's browser for tests: Debian's chromium without a window, spoken to over a pipe."""
import base64
import fcntl
import json
import os
import select
import shutil
import subprocess
import tempfile
import time

DRAWS_BY_SOFTWARE = ["--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist"]
PATIENCE = float(os.environ.get("PAGE_PATIENCE", 600)) # seconds; drawing by software is slow, above all on a busy machine
SHARPNESS = float(os.environ.get("PAGE_SHARPNESS", .5)) # of the pictures: pixels of a point


class PageIsLeft(RuntimeError):
	"""It reloads and could not answer any more. Whoever waits asks again."""


class Browser:
	def __init__(self, *words):
		self.folder = tempfile.mkdtemp(prefix="page-test")
		# Above 3 and 4, where the browser expects its ends.
		here, there = ([fcntl.fcntl(end, fcntl.F_DUPFD_CLOEXEC, 10) for end in os.pipe()] for _ in range(2))

		def open_pipes():  # the browser reads from 3 and writes to 4
			for place, end in (3, here[0]), (4, there[1]):
				os.dup2(end, place)

		self.process = subprocess.Popen(
			["chromium", "--headless", "--no-sandbox", "--no-first-run", "--remote-debugging-pipe", "--mute-audio",
				f"--user-data-dir={self.folder}", "--window-size=412,915", *DRAWS_BY_SOFTWARE, *words],
			preexec_fn=open_pipes, close_fds=False, stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
		os.close(here[0])
		os.close(there[1])
		self.to, self.answers = here[1], there[0]
		self.rest, self.number, self.events = b"", 0, []

	def ask(self, method, session=None, **words):
		self.number += 1
		question = {"id": self.number, "method": method, "params": words}
		if session:
			question["sessionId"] = session
		os.write(self.to, json.dumps(question).encode() + b"\0")
		end = time.monotonic() + PATIENCE
		while time.monotonic() < end:
			for message in self.read():
				if message.get("id") == self.number:
					if "error" in message:
						fault = message["error"]["message"]
						raise (PageIsLeft if "navigated" in fault else RuntimeError)(f"{method}: {fault}")
					return message["result"]
				self.events.append(message)
		raise TimeoutError(method)

	def read(self):
		if select.select([self.answers], [], [], 1)[0]:
			self.rest += os.read(self.answers, 1 << 20)
		*whole, self.rest = self.rest.split(b"\0")
		return [json.loads(message) for message in whole]

	def close(self):
		self.process.kill()
		self.process.wait()
		os.close(self.to)
		os.close(self.answers)
		shutil.rmtree(self.folder, ignore_errors=True)


class Page:
	"""A page on a phone of 412 x 915 points with a touch screen. Places are hundredths of its width and height."""

	def __init__(self, browser, address, before="", language=""):
		self.browser = browser
		self.target = browser.ask("Target.createTarget", url="about:blank")["targetId"]
		self.session = browser.ask("Target.attachToTarget", targetId=self.target, flatten=True)["sessionId"]
		for domain in ("Page", "Runtime", "Network"):
			self.ask(domain + ".enable")
		self.turn(412, 915)
		self.ask("Emulation.setTouchEmulationEnabled", enabled=True)
		if language:
			self.ask("Emulation.setUserAgentOverride", userAgent="", acceptLanguage=language)
		if before:
			self.ask("Page.addScriptToEvaluateOnNewDocument", source=before)
		self.ask("Page.navigate", url=address)

	def ask(self, method, **words):
		return self.browser.ask(method, self.session, **words)

	def turn(self, width, height):
		self.size = width, height
		self.ask("Emulation.setDeviceMetricsOverride", width=width, height=height, deviceScaleFactor=SHARPNESS, mobile=True)

	def run(self, script):
		answer = self.ask("Runtime.evaluate", expression=script, awaitPromise=True, returnByValue=True, userGesture=True)
		if "exceptionDetails" in answer:
			raise RuntimeError(answer["exceptionDetails"].get("exception", answer["exceptionDetails"]))
		return answer["result"].get("value")

	def wait(self, condition, what):
		end = time.monotonic() + PATIENCE
		while time.monotonic() < end:
			try:
				if found := condition():
					return found
			except PageIsLeft:
				pass
			time.sleep(.1)
		raise AssertionError(f"{what}: not within {PATIENCE} s")

	def reload(self):
		self.run("isOld = true")
		self.ask("Page.reload")

		def is_new():
			try:
				return not self.run("self.isOld")
			except RuntimeError:  # it goes while it is asked
				return False

		self.wait(is_new, "the page loads again")

	def look(self, pictures=4):
		"""Waits until the game has drawn so many more, however long that takes."""
		self.run(f"new Promise(done => {{ let left = {pictures}; const next = () => left-- ? requestAnimationFrame(next) : done(); next(); }})")

	def find(self, panel, name):
		"""The place of a part of the game's picture and its text, once the game runs."""
		found = self.run(f"self.Module?.isShown ? Module.ccall('FindOnPage', 'string', ['string', 'string'], "
			f"['{panel}', '{name}']) : ''")
		x, y, *text = found.split(" ", 2) if found else ("", "")
		return found and (float(x), float(y), *text)

	def tap(self, x, y):
		point = {"x": x / 100 * self.size[0], "y": y / 100 * self.size[1]}
		self.ask("Input.dispatchTouchEvent", type="touchStart", touchPoints=[point])
		self.look(2)
		self.ask("Input.dispatchTouchEvent", type="touchEnd", touchPoints=[])

	def press(self, panel, name):
		def at_rest():  # panels fly in
			before = self.find(panel, name)
			self.look()
			return before and before == self.find(panel, name) and before

		place = self.wait(at_rest, f"{panel}/{name} shows")
		self.tap(*place[:2])
		return place

	def says(self):
		return self.run("document.querySelector('p')?.textContent") or ""

	def save(self, path):
		with open(path, "wb") as picture:
			picture.write(base64.b64decode(self.ask("Page.captureScreenshot", format="png")["data"]))

	def close(self):
		self.browser.ask("Target.closeTarget", targetId=self.target)
