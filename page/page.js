// What the game needs of its page. Everything else is in the game itself.

const canvas = document.querySelector('canvas'), progress = document.querySelector('progress');
const notch = parseFloat(getComputedStyle(document.documentElement).paddingTop) * Math.max(1080 / innerWidth, 1920 / innerHeight);

var Module = {
	canvas,
	arguments: ['--data', '/camp', '--notch', String(notch)],

	// The player's files are kept by the browser after each change.
	preRun: [() => {
		FS.mkdir('/camp');
		FS.mount(IDBFS, {autoPersist: true}, '/camp');
		addRunDependency('camp');
		FS.syncfs(true, () => removeRunDependency('camp'));
	}],

	// Packed, since plain servers pack nothing.
	instantiateWasm(imports, done) {
		fetch('lampwagon.wasm.packed').then(packed => {
			const code = packed.body.pipeThrough(new DecompressionStream('gzip'));
			return WebAssembly.instantiateStreaming(new Response(code, {headers: {'Content-Type': 'application/wasm'}}), imports);
		}).then(code => done(code.instance, code.module));
		return {};
	},

	setStatus(text) {
		const [, done, all] = text.match(/\((\d+)\/(\d+)\)/) || [];
		if(all) progress.value = done / all;
	},
	onRuntimeInitialized() { progress.remove(); },
};

// The gesture that leads back is the phone's back key. A browser heeds it only after a first touch.
const waitForBack = () => history.pushState('camp', '');
addEventListener('touchend', waitForBack, {once: true});
addEventListener('popstate', () => {
	for(const event of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(event, {key: 'Escape', code: 'Escape'}));
	waitForBack();
});

// Only one page at a time may hold the files; another one waits until it is closed.
function start()
{
	const game = document.createElement('script');
	game.src = 'lampwagon.js';
	document.body.append(game);
	return new Promise(() => {});
}
navigator.locks ? navigator.locks.request('camp', start) : start();

navigator.serviceWorker?.register('offline.js');
navigator.storage?.persist?.();
