# What the commands of this project ask of the machine.

say_missing() {
    echo "Missing: $1" >&2
    exit 1
}

need_dotnet() {
    command -v dotnet > /dev/null || say_missing "the .NET 10 SDK (the command dotnet)"
    dotnet --list-sdks | grep -q '^1[0-9]\.' || say_missing "the .NET SDK in version 10 (found: $(dotnet --version))"
}

# Installs Debian packages that are not there yet. Elsewhere it only says what the game needs.
need_packages() {
    [ "$(uname -s)" = Linux ] || return 0
    if ! command -v dpkg-query > /dev/null; then
        [ -e /tmp/.catcafe-told ] || echo "Not a Debian system: make sure that there are OpenGL, fontconfig and a Chinese font." >&2
        touch /tmp/.catcafe-told
        return 0
    fi
    local missing=() package
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2> /dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return 0
    local sudo=""
    [ "$(id -u)" -eq 0 ] || sudo=sudo
    [ -z "$sudo" ] || command -v sudo > /dev/null || say_missing "the packages ${missing[*]} (install them as root)"
    echo "Installing ${missing[*]}"
    $sudo apt-get update -qq || say_missing "the packages ${missing[*]} (apt-get update failed)"
    DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq "${missing[@]}" > /dev/null || say_missing "the packages ${missing[*]} (apt-get install failed)"
}

# Builds quietly; on a failure the messages are shown.
build() {
    local out
    out=$(dotnet build -v quiet -nologo -clp:NoSummary "$@" 2>&1) || { echo "$out" >&2; echo "The build failed." >&2; return 1; }
}
