#!/bin/sh
# Runs as root in the small Debian of ../phone: installs the compiler, and the game's libraries from Debian's sources.
# Ends with 75 when something can't be fetched.
set -e
export DEBIAN_FRONTEND=noninteractive
fetch() { apt-get -qq "$@" || exit 75; }
sources=/var/tmp/sources
sysroot=/usr/share/emscripten/cache/sysroot

echo "deb-src $(sed -n 's/^deb //p' /etc/apt/sources.list | head -1)" >/etc/apt/sources.list.d/sources.list
fetch update
fetch -o Dpkg::Use-Pty=0 install --no-install-recommends emscripten ccache cmake \
	ninja-build pkg-config make dpkg-dev xz-utils ca-certificates libfast-float-dev python3-fonttools fonts-noto-cjk
rm -rf $sources
mkdir $sources
cd $sources
fetch source zlib libogg libvorbis libzip freetype harfbuzz libsdl2 libsdl2-ttf libsdl2-image libsdl2-mixer \
	simdjson pugixml glm recastnavigation openssl
emcmake cmake -S /game/page/libraries -B libraries -G Ninja -DSOURCES=$sources -DCMAKE_BUILD_TYPE=Release \
	-DCMAKE_INSTALL_PREFIX=$sysroot
ninja -C libraries --quiet install

# Of this one the game uses a digest and a cipher.
cd openssl-*/
CC=emcc AR=emar RANLIB=emranlib ./Configure linux-generic32 no-pic no-asm no-threads no-shared no-module no-engine \
	no-sock no-ui-console no-apps no-tests no-docs no-autoload-config no-tls no-dtls no-cms no-ct no-ts no-cmp no-ocsp \
	no-srp no-ec no-dh no-dsa no-aria no-bf no-blake2 no-camellia no-cast no-des no-idea no-md4 no-mdc2 no-poly1305 \
	no-chacha no-rc2 no-rc4 no-rmd160 no-scrypt no-seed no-siphash no-siv no-sm2 no-sm3 no-sm4 no-whirlpool \
	no-ml-dsa no-ml-kem no-slh-dsa no-argon2
make -j"$(nproc)" build_generated
make -j"$(nproc)" libcrypto.a
cp -r include/openssl /usr/include/fast_float $sysroot/include
cp libcrypto.a $sysroot/lib/wasm32-emscripten

rm -rf $sources /var/cache/apt/archives/*.deb
mkdir -p /var/cache/ccache
chmod -R a+rwX /usr/share/emscripten/cache /var/cache/ccache # whoever builds the game fills them
