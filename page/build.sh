#!/bin/sh
# Runs in the small Debian of ../phone: builds the page. A second copy of the game finds most of it done.
set -e
cd /game
export HOME=/tmp EM_COMPILER_WRAPPER=/usr/bin/ccache CCACHE_DIR=/var/cache/ccache
export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
[ -e build/page/build.ninja ] || cmake --preset page >/dev/null
ninja -C build/page --quiet site
