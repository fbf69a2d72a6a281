# shellcheck shell=bash
# What ./play and ./check share. The caller sets `root` to the top of the checkout.
: "${root:?}"

jobs=${CMAKE_BUILD_PARALLEL_LEVEL:-$(nproc)}

stop() {
    echo "$1" >&2
    exit 1
}

# "--help" is answered at once, by the comment at the top of the script.
answer_help() {
    local argument
    for argument in "$@"; do
        if [[ $argument == -h || $argument == --help ]]; then
            sed -n '2,/^[^#]/s/^# \{0,1\}//p' "$0"
            exit
        fi
    done
}

# What root builds here, nobody else can build on.
check_owner() {
    if [[ -n ${SUDO_USER:-} && $(stat -c %U "$root") == "$SUDO_USER" ]]; then
        stop "Try again without sudo. It asks for your password when it needs it."
    elif [[ ! -w $root || (-d $root/build && -n $(find "$root/build" ! -type l ! -writable -print -quit)) ]]; then
        stop "Some files here are not yours. Run this, then try again: sudo chown -R $(id -un) '$root'"
    fi
}

wanted_packages() {
    grep -Ev '^(#|$)' "$root/packages.txt"
}

missing_packages() {
    comm -23 <(wanted_packages | sort) \
        <(dpkg-query --show --showformat '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort)
}

# Other systems name their packages differently, so there the build is simply tried.
install_missing_packages() {
    if ! command -v apt-get >/dev/null; then
        echo "This is not Debian. If the build fails, install your system's versions of:" >&2
        wanted_packages | xargs >&2
        return
    fi

    local missing as_root=()
    mapfile -t missing < <(missing_packages)
    ((${#missing[@]} > 0)) || return 0

    echo "Installing ${missing[*]}"
    ((EUID == 0)) || as_root=(sudo)
    # Some source may be out of reach, and yet every package at hand. Nor does an update wait for another one, or an
    # installation take up one that was interrupted.
    # shellcheck disable=SC2016
    "${as_root[@]}" sh -c '
        export DEBIAN_FRONTEND=noninteractive
        until apt-get update || ! grep -q ":[0-9a-f]*:$(stat -c %i /var/lib/apt/lists/lock) " /proc/locks; do sleep 5; done
        dpkg --configure -a
        apt-get -o DPkg::Lock::Timeout=-1 install --yes --no-install-recommends "$@"' \
        - "${missing[@]}" ||
        stop "Run this as root, then try again: apt-get update; apt-get install ${missing[*]}"
}

# build PRESET [cmake --build option...]
build() (
    local preset=$1
    shift
    cd "$root" || exit
    # A build folder fits only the place where it was made.
    grep -Fqsx "CMAKE_HOME_DIRECTORY:INTERNAL=$root" "build/$preset/CMakeCache.txt" || rm -rf "build/$preset"
    # The cook's cache leads to ~/.cache, which may have been emptied.
    [[ -f build/$preset/build.ninja && -d build/cook-cache/ ]] || cmake --preset "$preset"
    cmake --build --preset "$preset" --parallel "$jobs" "$@"
)
