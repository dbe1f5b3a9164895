// What the game needs of its page. Everything else is in the game itself. `words`, `files` and `own` come from the build.

const canvas = document.querySelector('canvas'), text = document.querySelector('p'), start = document.querySelector('#start');
const language = navigator.language.toLowerCase();
const code = {zh: /hant|tw|hk|mo/.test(language) ? 'tc' : 'cn', ja: 'jp', ko: 'kr'}[language.slice(0, 2)] || language.slice(0, 2);
document.documentElement.lang = navigator.language;

// One notice at a time, and what a tap on it does. Without a name there is nothing to say.
function say(name, tapped = null)
{
	text.textContent = name ? words[name][code] || words[name].en : '';
	text.onclick = tapped;
	if(!name) text.hidden = false;
}

// Who has read this plays on, and hears of it again only after it has been well.
const warn = name => say(name, () => { text.hidden = true; });

// This has to be read before the game begins.
const tell = name => new Promise(done => say(name, () => { say(); done(); }));

// The screen's finest points cost more than they show: the game is drawn for a width of 1080.
const finest = devicePixelRatio;
Object.defineProperty(window, 'devicePixelRatio', {get: () => Math.min(finest, 1080 / Math.min(innerWidth, innerHeight))});

// --- Files --------------------------------------------------------------------

// Packed, since plain servers pack nothing.
const ownFace = {jp: 'face0', cn: 'face2', tc: 'face3'}[code];
const needed = ['lampwagon.wasm', 'lampwagon.js', 'start', 'face1'].concat(ownFace ?? []);
const awaited = needed.reduce((sum, name) => sum + files[name].length, 0);
let received = 0, silence;
async function bring(name)
{
	const answer = await fetch(files[name].path, {cache: 'no-cache'}); // the server may have had half of it the last time
	if(!answer.ok) throw new Error(name);
	const count = new TransformStream({transform(part, passed) {
		received += part.length;
		start.querySelector('i').style.width = Math.min(1, received / awaited) * Module.loaded * 100 + '%';
		hearSilence();
		passed.enqueue(part);
	}});
	const plain = answer.body.pipeThrough(count).pipeThrough(new DecompressionStream('gzip'));
	return new Response(plain, {headers: {'Content-Type': 'application/wasm'}});
}

// Where the network is weak nothing may come and nothing end.
function hearSilence()
{
	clearTimeout(silence);
	if(received < awaited) silence = setTimeout(cutOff, 30000);
}

// A list of names and lengths, then the files one after the other.
async function unpack(packed)
{
	const all = new Uint8Array(await (await packed).arrayBuffer());
	const end = all.indexOf(10);
	let at = end + 1;
	for(const [path, length] of JSON.parse(new TextDecoder().decode(all.subarray(0, end))))
	{
		FS.mkdirTree(path.slice(0, path.lastIndexOf('/')));
		FS.writeFile(path, all.subarray(at, at += length), {canOwn: true});
	}
}

// --- The player's files ---------------------------------------------------------

// The game has them in memory. The browser gets each change at once and whole, so that it is there when the page goes.
const changed = new Map(); // the paths that it does not have yet, each with a mark of its last change
let store, saving, opening, isUnsaved;

// When the camp was last stored stands outside of the store: a lost camp is missed, and an old one takes no newer one's place.
let notes = {}, lastSave;
try { notes = localStorage ?? notes; } catch {} // site data is blocked

// Some browsers refuse, and some never answer.
const answer = request => new Promise((done, refused) => {
	request.onsuccess = () => done(request.result);
	request.onerror = refused;
	setTimeout(refused, 10000);
});

async function openStore()
{
	const request = indexedDB.open('Lampwagon Camp');
	request.onupgradeneeded = () => request.result.createObjectStore('files');
	store = await answer(request);
	store.onclose = storeAnew;
}

async function loadCamp()
{
	FS.mkdirTree('/camp');
	try
	{
		await openStore();
		const files = store.transaction('files').objectStore('files');
		const [paths, contents] = await Promise.all([answer(files.getAllKeys()), answer(files.getAll())]);
		paths.forEach((path, at) => FS.writeFile(path, contents[at]));
		lastSave = notes.camp;
		if(paths.length) takeLuggage();
		if(lastSave && !paths.length) await tell('camp_lost');
	}
	catch
	{
		isUnsaved = true; // a better camp may be there
		await tell('camp_closed');
	}
}

// Some browsers drop what a page asks them to store while it goes. Until they have it, it also lies beside the store.
function packLuggage()
{
	delete notes.luggage; // when there is no room, what is older than the store must not come back either
	const text = path => FS.analyzePath(path).exists ? Array.from(FS.readFile(path), byte => String.fromCharCode(byte)).join('') : null;
	try { notes.luggage = JSON.stringify(Array.from(changed.keys(), path => [path, text(path)])); } catch {} // no room
}

function takeLuggage()
{
	for(const [path, text] of JSON.parse(notes.luggage ?? '[]'))
	{
		if(text != null) FS.writeFile(path, Uint8Array.from(text, sign => sign.charCodeAt()));
		else if(FS.analyzePath(path).exists) FS.unlink(path);
		keep(path);
	}
}

function keep(path)
{
	if(isUnsaved) return;
	changed.set(path, Symbol());
	saving ??= Promise.resolve().then(save);
}

function save()
{
	saving = null;
	if(notes.camp && notes.camp != lastSave) return location.reload(); // another page has played on since
	if(document.hidden || notes.luggage) packLuggage(); // before anything else: they may have cut the connection
	let all;
	try { all = store.transaction('files', 'readwrite', {durability: 'strict'}); }
	catch { return void storeAnew(); }
	const files = all.objectStore('files'), stored = [...changed];
	all.onabort = () => warn('not_saved');
	all.oncomplete = () => {
		for(const [path, change] of stored) if(changed.get(path) == change) changed.delete(path);
		if(!changed.size) delete notes.luggage;
		if(!isUnsaved) say(); // else the program has failed since, and says so
	};
	for(const [path] of stored) FS.analyzePath(path).exists ? files.put(FS.readFile(path), path) : files.delete(path);
	all.commit(); // it holds even when the page is gone a moment later
	lastSave = notes.camp = String(Date.now());
}

// Phones cut the connection when they want to, and may have deleted everything.
async function storeAnew()
{
	if(opening) return;
	opening = true;
	for(store = null; !store;)
		await openStore().catch(() => {
			warn('not_saved');
			return new Promise(done => setTimeout(done, 3000));
		});
	opening = false;
	for(const name of FS.readdir('/camp').filter(name => name[0] != '.')) keep('/camp/' + name);
}

// --- The game -------------------------------------------------------------------

// More words for the program, for tests that hold the browser. To a player a link could bring them, and play with his camp.
const asked = navigator.webdriver && location.hash ? decodeURIComponent(location.hash.slice(1)).split('|') : [];
var Module = {
	canvas, keep,
	loaded: .8, // of the bar, when all has come; the game fills the rest
	keeps: () => !isUnsaved,
	arguments: ['--data', '/camp', ...asked],
	preRun() {
		addRunDependency('files');
		Promise.all([loadCamp(), ...packed.map(unpack)]).then(() => removeRunDependency('files'), cutOff);
	},
	instantiateWasm(imports, done) {
		program.then(module => WebAssembly.instantiate(module, imports).then(code => done(code, module))).catch(cutOff);
		return {};
	},
	shown() {
		Module.isShown = true;
		performance.mark('shown');
		start.remove();
		say();
		bringRest(Object.keys(files).filter(name => !needed.includes(name)));
	},
	// The game has said why. What the browser keeps of it may be damaged: it is fetched anew.
	ended() { forget().finally(() => addEventListener('touchend', () => location.reload())); },
};

// Sounds and the other languages' characters, then all of it for the times without a network.
async function bringRest(names, pause = 10)
{
	const missing = [];
	for(const name of names) await unpack(bring(name)).then(() => Module._FilesCame(), () => missing.push(name));
	if(missing.length) return setTimeout(bringRest, pause * 1000, missing, pause * 2);
	navigator.serviceWorker?.register('offline.js', {updateViaCache: 'none'});
	navigator.storage?.persist?.();
}

// Not the player's files, but what the browser keeps of the game. It keeps it anew after the next start.
async function forget()
{
	if(!navigator.onLine) return; // there is nothing better
	await (await navigator.serviceWorker.getRegistration())?.unregister();
	for(const name of await caches.keys()) if(name.startsWith(own)) await caches.delete(name);
}

// What the browser keeps may be damaged.
const cutOff = () => say('no_connection', () => forget().finally(() => location.reload()));

// A fault in the program leaves its picture standing. What it would store from now on may be half done.
addEventListener('error', ({error}) => {
	if(!(error instanceof WebAssembly.RuntimeError)) return;
	isUnsaved = true;
	say('stopped', () => location.reload());
});

let program, packed;
function play()
{
	say();
	hearSilence();
	program = WebAssembly.compileStreaming(bring(needed[0]));
	packed = needed.slice(2).map(bring);
	bring('lampwagon.js').then(code => code.text()).then(code => {
		const game = document.createElement('script');
		game.text = code;
		document.body.append(game);
	}).catch(cutOff);
	return new Promise(() => {});
}

// Pages from http addresses have no locks, but none of them can renew a data base while another one holds it open.
let turn;
async function awaitTurn()
{
	turn = indexedDB.open('turn', Date.now());
	const waiting = setTimeout(say, 2000, 'on_another_page');
	turn.onsuccess = turn.onerror = () => { clearTimeout(waiting); play(); };
}

// Only one page at a time may hold the files; another one waits until it is closed. Some browsers draw nothing for two
// minutes after the phone has taken the picture's memory away twice: who has a camp here needs no other browser.
if(!self.DecompressionStream || !self.WebAssembly || !document.createElement('canvas').getContext('webgl2'))
	notes.camp ? say('stopped', () => location.reload()) : say('old_browser');
else if(navigator.locks)
	navigator.locks.request('camp', {ifAvailable: true}, free => {
		if(free) return play();
		say('on_another_page');
		navigator.locks.request('camp', play);
	}).catch(play); // site data is blocked
else
	awaitTurn().catch(play);

// Some browsers bring a page that was left back as it was, but without its turn: another one may have played on since.
addEventListener('pageshow', ({persisted}) => { if(persisted) location.reload(); });

// --- The phone --------------------------------------------------------------------

// The notch is on another side when the phone is turned.
function findNotch()
{
	const points = parseFloat(getComputedStyle(document.documentElement).paddingTop);
	Module.notch = points * Math.max(1080 / innerWidth, 1920 / innerHeight);
}
findNotch();
addEventListener('resize', findNotch);

// Some browsers tell of it only after the start, and call that no resize. The page's upper edge and the picture move then.
// Not at once: the frame's picture is drawn by now, and a resize empties it.
const edges = new ResizeObserver(() => setTimeout(() => dispatchEvent(new Event('resize'))));
edges.observe(document.documentElement, {box: 'border-box'});
edges.observe(canvas);

// The gesture that leads back is the phone's back key. Browsers skip steps that came without a touch, so some are in stock.
// Where nothing is open that it could close, the game drops them, and the next one leaves the page.
let spare = history.state | 0; // a page that loads again has its old ones
addEventListener('touchend', () => { while(spare < 4) history.pushState(++spare, ''); });
Module.dropSteps = () => {
	if(spare) history.go(-spare);
	spare = 0;
};
addEventListener('popstate', ({state}) => {
	const isBack = state < spare;
	spare = state | 0;
	if(!isBack) return;
	for(const event of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(event, {key: 'Escape', code: 'Escape'}));
});

// Hidden pages are silent and leave the loudspeaker to others.
const sound = () => Module.SDL2?.audioContext?.[document.hidden ? 'suspend' : 'resume']();
document.addEventListener('visibilitychange', sound);
addEventListener('touchend', sound);

// Phones go dark half a minute after the last touch, even in the middle of a fight. Who watches has ten minutes.
let light, lightsOut;
addEventListener('touchend', async () => {
	clearTimeout(lightsOut);
	lightsOut = setTimeout(() => light?.release?.(), 600000);
	if(light && !light.released) return;
	light = {}; // asked for
	light = await navigator.wakeLock?.request('screen').catch(() => {});
});

// Some browsers open another page only in a frame that a touch has asked for. The game hears of a touch a little later.
const openPage = window.open;
let wanted;
window.open = address => { wanted = address; };
function follow(frames)
{
	if(wanted) wanted = void openPage(wanted, '_blank');
	else if(frames) requestAnimationFrame(() => follow(frames - 1));
}
for(const end of ['touchend', 'mouseup']) addEventListener(end, () => follow(30));

addEventListener('gesturestart', event => event.preventDefault()); // some zoom in spite of everything

// A phone may take the picture's memory away. The game leaves, which saves, and begins where it was.
canvas.addEventListener('webglcontextlost', () => {
	dispatchEvent(new Event('blur'));
	setTimeout(() => location.reload(), 500);
});
