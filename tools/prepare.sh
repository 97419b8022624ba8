# Sourced by run and test: installs what is missing, or says in one line what to install, and builds.
set -euo pipefail
export MSBUILDDISABLENODEREUSE=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 NUGET_ENHANCED_MAX_NETWORK_TRY_COUNT=2
root=$(dirname "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")")

# Packages of Debian and Ubuntu: graphics, sound and film helpers, Chinese letters and emoji, title bars, the file dialog, and the virtual screen.
packages=(libgl1 libgl1-mesa-dri libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxkbcommon0 libfontconfig1
  libdecor-0-plugin-1-cairo fonts-noto-cjk fonts-noto-color-emoji ffmpeg espeak-ng zenity xvfb)

fail() { echo "$1" >&2; exit 1; }

# The program checks them again; this answers before minutes of building.
check_arguments() {
  local usage=$root/src/Desktop/usage.txt form pattern
  case " $* " in *" --help "*) cat "$usage"; exit 0 ;; esac
  while [ $# -gt 0 ]; do
    form=$(awk -v option="$1" '$1 == option && /^ / { print $2 }' "$usage")
    case $form in
      "") pattern='$^' ;;
      WxH) pattern='^[1-9][0-9]{0,4}x[1-9][0-9]{0,4}$' ;;
      PORT) pattern='^[1-9][0-9]{0,4}$' ;;
      *"|"*) pattern="^($form)$" ;;
      *) pattern='.' ;;
    esac
    [[ ${2:-} =~ $pattern ]] || { cat "$usage" >&2; exit 2; }
    shift 2
  done
}

prepare() {
  [ -z "${HOME:-}" ] || { mkdir -p "$HOME" 2>/dev/null && [ -w "$HOME" ]; } ||
    fail "Your home folder $HOME can't be written. Name one that can: HOME=/some/folder $0"
  command -v dotnet >/dev/null && [[ $'\n'$(dotnet --list-sdks) == *$'\n'10.* ]] ||
    fail "Install the .NET SDK 10 first: https://dotnet.microsoft.com/download/dotnet/10.0"
  [[ $root != *[\;%]* ]] ||
    fail "The .NET SDK can't build in a folder whose path holds \";\" or \"%\": copy $root to another one."
  mkdir -p "$root/artifacts" 2>/dev/null && [ -w "$root/artifacts" ] && [ -w "$root/src/Desktop" ] ||
    fail "The program is built in its own folder, which can't be written: copy $root to a folder of yours."
  if command -v dpkg-query >/dev/null; then
    install_packages
  elif ! command -v ffmpeg >/dev/null || ! command -v espeak-ng >/dev/null || ! command -v Xvfb >/dev/null; then
    fail "Install OpenGL 3.3 drivers, the Noto CJK and emoji fonts, ffmpeg, espeak-ng and Xvfb."
  fi
}

install_packages() {
  local missing=() package
  for package in "${packages[@]}"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
  done
  [ ${#missing[@]} -gt 0 ] || return 0
  [ "$(id -u)" = 0 ] || fail "Install what is missing: sudo apt-get install ${missing[*]}"
  echo "Installing ${missing[*]}"
  (apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}") >/dev/null ||
    fail "These packages can't be installed: ${missing[*]}"
}

# The first time it takes minutes, so each step tells when it is done, while the programs are compiled beside it.
build_content() {
  [ ! -e "$root/artifacts/stamps/whole" ] || return 0
  echo "The first start builds the program and its content; that takes a few minutes."
  build build "$root/tools/Content" -c "$1"
  (dotnet "$root/tools/Content/bin/$1/net10.0/Kelto.Content.dll" "$root" && touch "$root/artifacts/stamps/whole") &
}

# Only errors are told, each once. From the program's folder, since the one where the user stands may ask for another SDK.
build() {
  local said
  said=$(cd "$root" && dotnet "$@" -v q -nologo "-clp:ErrorsOnly;NoSummary" 2>&1) && return 0
  case $said in
    *NU1301*) fail "Some packages aren't here yet and can't be fetched: connect to the network for the first start." ;;
  esac
  sort -u <<<"$said" >&2
  exit 1
}
