"""Puts together the folder that a web server shows: site.py BUILD SITE

The program and the game's files are packed here. What the first picture needs is in `start`, the rest comes later."""
import gzip
import hashlib
import json
import os
import pathlib
import re
import shutil
import sys

HOME = pathlib.Path(__file__).parent
build, site = map(pathlib.Path, sys.argv[1:])


def joined(files):
	"""Files by the path that the game knows them by: a line of names and lengths, then their contents."""
	contents = [path.read_bytes() for path in files.values()]
	return json.dumps([[name, len(content)] for name, content in zip(files, contents)]).encode() + b"\n" + b"".join(contents)


def notices():
	text = (HOME / "../assets/texts/199_notices.txt").read_text()
	entries = re.findall(r"^\[\d+ (\w+)\]\n((?:\w\w .*\n?)+)", text, re.M)
	return {name: dict(line.split(" ", 1) for line in lines.splitlines()) for name, lines in entries}


shutil.rmtree(site, ignore_errors=True)
shutil.copytree(HOME / "site", site)

bundles = {f"/assets/AllAssetBundles/Andriod/{path.name}": path
	for path in sorted((build / "assets/AllAssetBundles/Andriod").iterdir())}
sounds = {name: bundles.pop(name) for name in list(bundles) if name.endswith("/sounds")}
packs = {name: (build / name).read_bytes() for name in ("lampwagon.wasm", "lampwagon.js")}
packs["start"] = joined(bundles)
for face in sorted((build / "fonts").iterdir()):
	packs["face" + face.stem] = joined({f"/assets/fonts/{face.name}": face})
packs["sounds"] = joined(sounds)
files = {}
for name, content in packs.items():
	packed = gzip.compress(content, 9, mtime=0)
	# Each content has a name of its own, so that a page never mixes two versions. Not .gz: some servers unpack that.
	path = f"{name}.{hashlib.sha1(packed).hexdigest()[:8]}.packed"
	(site / path).write_bytes(packed)
	os.utime(site / path, (1e9, 1e9)) # many servers take what has another time for another file
	files[name] = {"path": path, "length": len(packed)}

version = hashlib.sha1(b"".join(path.read_bytes() for path in sorted(site.iterdir()))).hexdigest()[:12]
(site / "built.js").write_text("".join(f"const {name} = {json.dumps(value, ensure_ascii=False)};\n"
	for name, value in {"version": version, "files": files, "words": notices()}.items())
	+ "const own = new URL('.', location) + '#'; // so begin the names of this page's caches, which others on the host don't\n")

# The page's own scripts come with it, so that none of them can be missing.
page = site / "index.html"
page.write_text(re.sub('<script src="(.*)">', lambda script: "<script>\n" + (site / script[1]).read_text(), page.read_text()))
(site / "page.js").unlink()
