#!/usr/bin/env python3
"""Who includes whom: prints the folders of src with the ones that each uses, and fails when an arrow goes back.

The order stands in CMakeLists.txt (FOLDERS): a folder may use those before it.
"""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).parent.parent


def includes(file):
    """Yields the line number and the folder of each include of another folder."""
    for number, line in enumerate(file.read_text().splitlines(), 1):
        if found := re.match(r'#include "(\w+)/', line):
            yield number, found[1]


def main():
    """Prints the picture; the exit code tells whether all arrows go one way."""
    folders = re.search(r"set\(FOLDERS ([^)]*)\)", (ROOT / "CMakeLists.txt").read_text())[1].split()
    level = {name: folders.index(name) for name in folders}
    faults = []
    for folder in folders:
        used = {}
        for file in sorted((ROOT / "src" / folder).rglob("*.[hc]*")):
            for number, other in includes(file):
                if other == folder or other not in level:
                    continue
                used[other] = used.get(other, 0) + 1
                if level[other] > level[folder]:
                    faults.append(f"{file.relative_to(ROOT)}:{number}: {folder} may not use {other}")
        if used:
            print(f"{folder:10} -> " + ", ".join(sorted(used, key=level.get)))
    print("\n".join(faults))
    return bool(faults)


sys.exit(main())
