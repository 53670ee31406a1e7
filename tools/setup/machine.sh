# What the commands of this project ask of the machine.

say_missing() {
    echo "Missing: $1" >&2
    exit 1
}

need_dotnet() {
    command -v dotnet > /dev/null || say_missing "the .NET 10 SDK (the command dotnet)"
    dotnet --list-sdks | grep '^1[0-9]\.' > /dev/null || say_missing "the .NET SDK in version 10 (found: $(dotnet --version))"
}

# What shows that a package is there on systems that name it differently.
has_what_it_brings() {
    case $1 in
        libegl1) ldconfig -p | grep libEGL.so.1 > /dev/null ;;
        libgl1) ldconfig -p | grep libGL.so.1 > /dev/null ;;
        libfontconfig1) ldconfig -p | grep libfontconfig.so.1 > /dev/null ;;
        fonts-lxgw-wenkai) [ -n "$(fc-list :lang=zh 2> /dev/null)" ] ;;
        xvfb) command -v Xvfb > /dev/null ;;
        x11-apps) command -v xwd > /dev/null ;;
        x11-utils) command -v xprop > /dev/null ;;
        ibus-libpinyin) ls /usr/share/ibus/component/*libpinyin* > /dev/null 2>&1 ;;
        xauth | xdotool | ibus) command -v "$1" > /dev/null ;;
    esac
}

# Installs Debian packages that are not there yet. Elsewhere it says what is missing.
need_packages() {
    [ "$(uname -s)" = Linux ] || return 0
    local missing=() package
    if ! command -v apt-get > /dev/null; then
        for package in "$@"; do
            has_what_it_brings "$package" || missing+=("$package")
        done
        [ ${#missing[@]} -eq 0 ] || say_missing "what Debian calls ${missing[*]}; please install it"
        return 0
    fi
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2> /dev/null | grep 'ok installed' > /dev/null || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return 0
    local sudo=""
    [ "$(id -u)" -eq 0 ] || sudo=sudo
    [ -z "$sudo" ] || command -v sudo > /dev/null || say_missing "the packages ${missing[*]} (install them as root)"
    echo "Installing ${missing[*]}"
    $sudo apt-get update -qq || say_missing "the packages ${missing[*]} (apt-get update failed)"
    DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq --no-install-recommends "${missing[@]}" > /dev/null || say_missing "the packages ${missing[*]} (apt-get install failed)"
}

# Builds quietly; on a failure the messages are shown.
build() {
    local out
    [ -d artifacts ] || echo "Building for the first time, which takes a minute or two"
    out=$(dotnet build -v quiet -nologo -clp:NoSummary "$@" 2>&1) || { echo "$out" >&2; echo "The build failed." >&2; return 1; }
}
