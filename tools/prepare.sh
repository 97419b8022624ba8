# Sourced by run and test: installs what is missing, or says in one line what to install.
set -euo pipefail
export MSBUILDDISABLENODEREUSE=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

fail() { echo "$1" >&2; exit 1; }

command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.' ||
  fail "Install the .NET SDK 10 first."

# Packages of Debian and Ubuntu: graphics, sound and film helpers, Chinese letters, and the virtual screen.
packages=(libgl1 libgl1-mesa-dri libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxkbcommon0 libfontconfig1
  fonts-noto-cjk ffmpeg espeak-ng xvfb)

if command -v dpkg-query >/dev/null; then
  missing=()
  for package in "${packages[@]}"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
  done
  if [ ${#missing[@]} -gt 0 ]; then
    [ "$(id -u)" = 0 ] || fail "Install what is missing: sudo apt-get install ${missing[*]}"
    echo "Installing ${missing[*]}"
    (apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}") >/dev/null ||
      fail "These packages can't be installed: ${missing[*]}"
  fi
elif ! command -v ffmpeg >/dev/null || ! command -v espeak-ng >/dev/null || ! command -v Xvfb >/dev/null; then
  fail "Install OpenGL 3.3 drivers, the Noto CJK fonts, ffmpeg, espeak-ng and Xvfb."
fi
