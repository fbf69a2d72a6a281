# shellcheck shell=bash
# What ./play and ./check share. The caller sets `root` to the top of the checkout.
: "${root:?}"

jobs=${CMAKE_BUILD_PARALLEL_LEVEL:-$(nproc)}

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

    if ((EUID != 0)); then
        if ! command -v sudo >/dev/null; then
            echo "Run this as root, then try again: apt-get install ${missing[*]}" >&2
            exit 1
        fi
        as_root=(sudo)
    fi
    echo "Installing ${missing[*]}"
    "${as_root[@]}" apt-get update
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install --yes --no-install-recommends "${missing[@]}"
}

# build PRESET [cmake --build option...]
build() (
    local preset=$1
    shift
    cd "$root" || exit
    [[ -f build/$preset/build.ninja ]] || cmake --preset "$preset"
    cmake --build --preset "$preset" --parallel "$jobs" "$@"
)
