// Keeps the game in the browser, so that it starts without a network. A new version is fetched beside the old one and
// takes its place when the game is next opened.

importScripts('built.js'); // `version`, `files` and `own`

const parts = Object.values(files), cacheName = own + version;

// The server may be getting the new version at this moment. Then the browser tries again later.
async function keepAll()
{
	const cache = await caches.open(cacheName);
	const all = ['.', 'manifest.json', 'icon.png', 'start.jpg', ...parts.map(part => part.path)];
	await cache.addAll(all.map(file => new Request(file, {cache: 'no-cache'})));
	const kept = async path => (await cache.match(path)).blob();
	let isWhole = (await (await kept('.')).text()).includes(version);
	for(const {path, length} of parts) isWhole &&= (await kept(path)).size == length;
	if(isWhole) return;
	await caches.delete(cacheName);
	throw new Error('the server has not all of ' + version);
}

addEventListener('install', event => event.waitUntil(keepAll()));

addEventListener('activate', event => event.waitUntil(caches.keys().then(names => Promise.all(
	names.filter(name => name.startsWith(own) && name != cacheName).map(name => caches.delete(name))))));

// Many servers say that their answers vary with the browser. These don't.
const anyBrowser = {cacheName, ignoreSearch: true, ignoreVary: true};
const withoutIndex = address => address.replace(/\/index\.html\b/, '/'); // the same page by its longer address
addEventListener('fetch', event => event.respondWith(caches.match(withoutIndex(event.request.url), anyBrowser)
	.catch(() => {}).then(kept => kept || fetch(event.request))));
