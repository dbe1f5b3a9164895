// What the game needs of its page. Everything else is in the game itself. `words` and `files` come from the build.

const canvas = document.querySelector('canvas'), text = document.querySelector('p'), start = document.querySelector('#start');
const language = navigator.language.toLowerCase();
const code = {zh: /hant|tw|hk|mo/.test(language) ? 'tc' : 'cn', ja: 'jp', ko: 'kr'}[language.slice(0, 2)] || language.slice(0, 2);
const say = name => {
	text.textContent = name ? words[name][code] || words[name].en : '';
	if(!name) text.hidden = false;
};
text.onclick = () => { text.hidden = Module.isShown; }; // who has read it plays on
document.documentElement.lang = navigator.language;

// The screen's finest points cost more than they show: the game is drawn for a width of 1080.
const finest = devicePixelRatio;
Object.defineProperty(window, 'devicePixelRatio', {get: () => Math.min(finest, 1080 / Math.min(innerWidth, innerHeight))});

// --- Files --------------------------------------------------------------------

// Packed, since plain servers pack nothing.
const ownFace = {jp: 'face0', cn: 'face2', tc: 'face3'}[code];
const needed = ['lampwagon.wasm', 'lampwagon.js', 'start', 'face1'].concat(ownFace ?? []);
let received = 0;
async function bring(name)
{
	const answer = await fetch(name + '.packed');
	if(!answer.ok) throw new Error(name);
	const count = new TransformStream({transform(part, passed) {
		received += part.length;
		const all = needed.reduce((sum, one) => sum + files[one], 0);
		start.querySelector('i').style.width = Math.min(100, received / all * 100) + '%';
		passed.enqueue(part);
	}});
	const plain = answer.body.pipeThrough(count).pipeThrough(new DecompressionStream('gzip'));
	return new Response(plain, {headers: {'Content-Type': 'application/wasm'}});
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
let store, writing, opening;
async function openStore()
{
	opening = true;
	store = writing = null;
	store = await new Promise(done => {
		const request = indexedDB.open('Lampwagon Camp');
		request.onupgradeneeded = () => request.result.createObjectStore('files');
		request.onsuccess = () => done(request.result);
		request.onerror = () => done();
	}).catch(() => {}); // some allow none
	if(store) store.onclose = storeAnew;
	opening = false;
}

// Phones cut the connection when they want to.
async function storeAnew()
{
	if(opening) return;
	await openStore();
	if(!store) return say('not_saved');
	for(const name of FS.readdir('/camp').filter(name => name[0] != '.')) keep('/camp/' + name);
}

async function loadCamp()
{
	FS.mkdirTree('/camp');
	await openStore();
	if(!store) return;
	const kept = store.transaction('files').objectStore('files').openCursor();
	await new Promise(done => kept.onsuccess = () => {
		if(!kept.result) return done();
		FS.writeFile(kept.result.key, kept.result.value);
		kept.result.continue();
	});
}

function keep(path)
{
	if(!store) return void storeAnew();
	if(!writing)
	{
		try { writing = store.transaction('files', 'readwrite', {durability: 'strict'}); }
		catch { return void storeAnew(); }
		writing.onabort = () => say('device_full');
		writing.oncomplete = () => say();
		const all = writing;
		queueMicrotask(() => {
			writing = null;
			try { all.commit(); } catch {} // it holds even when the page is gone a moment later
		});
	}
	try // a phone that is full may refuse at once, and the game goes on
	{
		const kept = writing.objectStore('files');
		FS.analyzePath(path).exists ? kept.put(FS.readFile(path), path) : kept.delete(path);
	}
	catch { say('device_full'); }
}

// --- The game -------------------------------------------------------------------

const asked = location.hash ? decodeURIComponent(location.hash.slice(1)).split('|') : []; // more words for the program
var Module = {
	canvas, keep,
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
	for(const name of await caches.keys()) await caches.delete(name);
}

function cutOff()
{
	say('no_connection');
	addEventListener('click', () => forget().finally(() => location.reload())); // it may hold half a file
}

let program, packed;
function play()
{
	say();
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
	turn.onblocked = () => say('on_another_page');
	turn.onsuccess = turn.onerror = play;
}

// Only one page at a time may hold the files; another one waits until it is closed.
if(!self.DecompressionStream || !self.WebAssembly || !document.createElement('canvas').getContext('webgl2'))
	say('old_browser');
else if(navigator.locks)
	navigator.locks.request('camp', {ifAvailable: true}, free => {
		if(free) return play();
		say('on_another_page');
		navigator.locks.request('camp', play);
	}).catch(play); // site data is blocked
else
	awaitTurn().catch(play);

// --- The phone --------------------------------------------------------------------

// The notch is on another side when the phone is turned.
function findNotch()
{
	const points = parseFloat(getComputedStyle(document.documentElement).paddingTop);
	Module.notch = points * Math.max(1080 / innerWidth, 1920 / innerHeight);
}
findNotch();
addEventListener('resize', findNotch);

// The gesture that leads back is the phone's back key. Browsers skip steps that came without a touch, so some are in stock.
let spare = 0;
addEventListener('touchend', () => { for(; spare < 4; ++spare) history.pushState('camp', ''); });
addEventListener('popstate', () => {
	--spare;
	for(const event of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(event, {key: 'Escape', code: 'Escape'}));
});

// Hidden pages are silent and leave the loudspeaker to others.
const sound = () => Module.SDL2?.audioContext?.[document.hidden ? 'suspend' : 'resume']();
document.addEventListener('visibilitychange', sound);
addEventListener('touchend', sound);

addEventListener('gesturestart', event => event.preventDefault()); // some zoom in spite of everything

// A phone may take the picture's memory away. The game leaves, which saves, and begins where it was.
canvas.addEventListener('webglcontextlost', () => {
	dispatchEvent(new Event('blur'));
	setTimeout(() => location.reload(), 500);
});
