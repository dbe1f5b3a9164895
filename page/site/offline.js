// Keeps the game in the browser, so that it starts without a network. A new version is fetched beside the old one and
// takes its place when the game is next opened.

importScripts('built.js'); // `version` and `files`

const all = ['.', 'manifest.json', 'icon.png', 'start.jpg', ...Object.keys(files).map(name => name + '.packed')];

// The server may be getting the new version at this moment. Then the browser tries again later.
async function keepAll()
{
	const cache = await caches.open(version);
	await cache.addAll(all.map(file => new Request(file, {cache: 'no-cache'})));
	for(const [name, length] of Object.entries(files))
	{
		const kept = await (await cache.match(name + '.packed')).blob();
		if(kept.size == length) continue;
		await caches.delete(version);
		throw new Error(name + ' is not whole');
	}
}

addEventListener('install', event => event.waitUntil(keepAll()));

addEventListener('activate', event => event.waitUntil(caches.keys().then(
	names => Promise.all(names.filter(name => name != version).map(name => caches.delete(name))))));

addEventListener('fetch', event => event.respondWith(
	caches.match(event.request, {ignoreSearch: true}).then(kept => kept || fetch(event.request))));
