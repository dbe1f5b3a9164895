# What `play` and `test` share: installs what is missing, then builds.

cd "$(dirname "$0")"
packages=${packages:-"g++ cmake ninja-build pkg-config python3 libsdl2-dev libsdl2-ttf-dev libsdl2-mixer-dev libsdl2-image-dev
	libepoxy-dev libzip-dev libssl-dev libsimdjson-dev libpugixml-dev libglm-dev librecast-dev libvorbis-dev libgtest-dev
	libbenchmark-dev libgl1-mesa-dri libegl1 libgles2 fonts-noto-cjk $more"}
folder=${BUILD:-build/release}

yes=
if [ "$1" = --yes ]; then
	yes=1
	shift
fi

# On systems without Debian's packages the build says what it lacks.
install_missing()
{
	command -v dpkg-query >/dev/null || return 0
	installed=$(dpkg-query -W -f='${db:Status-Status}:${Package};' $packages 2>/dev/null) || true
	missing=
	for package in $packages; do
		case ";$installed" in
			*";installed:$package;"*) ;;
			*) missing="$missing $package" ;;
		esac
	done
	[ -n "$missing" ] || return 0

	echo "These packages are missing:$missing"
	as_root=
	if [ "$(id -u)" != 0 ]; then
		as_root=sudo
		if [ -z "$yes" ]; then
			printf 'Install them with sudo? [y/N] '
			read -r answer || answer=
			case "$answer" in
				[yY]*) ;;
				*) echo "Nothing was installed." >&2; exit 1 ;;
			esac
		fi
	fi
	$as_root apt-get -qq update
	$as_root env DEBIAN_FRONTEND=noninteractive apt-get -qq install --no-install-recommends $missing >/dev/null
}

# The first build shows its progress, later ones only what goes wrong.
build()
{
	[ -f $folder/build.ninja ] || cmake --preset release >/dev/null
	quiet=--quiet
	if [ ! -x "$folder/$1" ]; then
		echo "Building, which takes some minutes the first time."
		[ ! -t 1 ] || quiet=
	fi
	ninja -C $folder $quiet "$@"
}

install_missing
[ "$1" != --packages ] || exit 0
