#!/usr/bin/env python3
"""Packs files into the game's bundles: pack.py OUT --stamp FILE [--offset N] [--plain] [--skip FOLDER]... FOLDER...

A bundle is a zip file without folders behind some foreign bytes. Files that share the name before their first dot share
a bundle; the sounds are one bundle. Only bundles whose files have changed are written again. A file that begins with
<models> holds a row for each of several small models; they are packed as if each had a file of its own.
"""
import argparse
import io
import json
import os
import pathlib
import sys
import xml.etree.ElementTree as xml
import zipfile

MARK = b"Lampwagon Camp bundle\n"


def split(path, out):
	"""Makes a file of each row of <models>, new only where it has changed; gives their paths."""
	for row in xml.parse(path).getroot():
		file, text = out / f"{row.get('name')}.xml", xml.tostring(row)
		if not file.exists() or file.read_bytes() != text:
			out.mkdir(parents=True, exist_ok=True)
			file.write_bytes(text)
		yield str(file)


def holds_models(path):
	with open(path, "rb") as file:
		return path.endswith(".xml") and file.read(7) == b"<models"


def bundles_of(folders, skipped, watched, rows):
	"""Finds the files of each bundle; `watched` gets all files and folders whose change matters, `rows` is a
	folder for the models that have no file of their own."""
	bundles = {}
	for folder in folders:
		for root, names, files in os.walk(folder):
			names[:] = sorted(name for name in names if os.path.join(root, name) not in skipped)
			watched.append(root)
			for file in sorted(files):
				if file.startswith(".") or file.endswith("~"):
					continue
				path = os.path.join(root, file)
				watched.append(path)
				for part in split(path, rows) if holds_models(path) else [path]:
					name = os.path.basename(part).lower()
					entries = bundles.setdefault("sounds" if name.endswith(".ogg") else name.split(".")[0], {})
					if name in entries:
						sys.exit(f"{path}: {entries[name][0]} has the same name")
					entries[name] = part, os.path.relpath(path, folder)
	return bundles


def write(path, files, offset, plain):
	packed = io.BytesIO()
	with zipfile.ZipFile(packed, "w") as bundle:
		# A table and a picture set may share their name; whoever asks for a text means the table, so it comes first.
		for file, origin in sorted(files, key=lambda entry: entry[0].endswith(".xml")):
			info = zipfile.ZipInfo(os.path.basename(file))
			info.comment = origin.encode()
			info.compress_type = zipfile.ZIP_STORED if plain or file.endswith(".ogg") else zipfile.ZIP_DEFLATED
			bundle.writestr(info, pathlib.Path(file).read_bytes())
	fresh = path.with_name(path.name + "~")
	fresh.write_bytes(MARK[:offset].ljust(offset, b"\0") + packed.getvalue())
	fresh.replace(path)


def main():
	arguments = argparse.ArgumentParser(description=__doc__)
	arguments.add_argument("out", type=pathlib.Path)
	arguments.add_argument("--offset", type=int, default=0)
	arguments.add_argument("--plain", action="store_true", help="for what packs the bundles together later")
	arguments.add_argument("--skip", action="append", default=[], help="a folder that is the source of something else")
	arguments.add_argument("--stamp", type=pathlib.Path, required=True)
	arguments.add_argument("folders", nargs="+")
	options = arguments.parse_args()

	watched = []
	bundles = bundles_of(options.folders, options.skip, watched, options.stamp.parent / "models")
	states = {name: [options.offset, options.plain] + [[path, os.stat(path).st_mtime_ns] for path, _ in entries.values()]
		for name, entries in bundles.items()}
	before = json.loads(options.stamp.read_text()) if options.stamp.exists() else {}
	options.out.mkdir(parents=True, exist_ok=True)
	for name, entries in bundles.items():
		path = options.out / name
		if before.get(name) != states[name] or not path.exists():
			write(path, entries.values(), options.offset, options.plain)
	for path in options.out.iterdir():
		if path.name not in bundles:
			path.unlink()

	options.stamp.write_text(json.dumps(states))
	depends = " ".join(path.replace(" ", "\\ ") for path in watched)
	options.stamp.with_suffix(".d").write_text(f"{options.stamp}: {depends}\n")


main()
