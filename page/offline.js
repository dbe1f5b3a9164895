// Keeps the game in the browser, so that it starts without a network. A new version is fetched beside the old one and
// takes its place when the game is next opened.

const version = '@VERSION@';
const files = ['.', 'page.js', 'lampwagon.js', 'lampwagon.wasm.packed', 'lampwagon.data', 'manifest.json', 'icon.png'];

addEventListener('install', event => event.waitUntil(caches.open(version).then(
	cache => cache.addAll(files.map(file => new Request(file, {cache: 'no-cache'}))))));

addEventListener('activate', event => event.waitUntil(caches.keys().then(
	names => Promise.all(names.filter(name => name != version).map(name => caches.delete(name))))));

addEventListener('fetch', event => event.respondWith(caches.match(event.request).then(kept => kept || fetch(event.request))));
