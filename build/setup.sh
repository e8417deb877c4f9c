# Sourced by ./play and ./test. Makes sure that the .NET SDK and the necessary system packages are installed.

if ! command -v dotnet >/dev/null; then
  echo "Mirevale needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
  exit 1
fi

# Installs missing packages on Debian and Ubuntu, or tells the user how to.
need_packages() {
  command -v dpkg-query >/dev/null || return 0
  local missing=() name
  for name in "$@"; do
    dpkg-query -W -f '${Status}' "$name" 2>/dev/null | grep -q 'ok installed' || missing+=("$name")
  done
  [ ${#missing[@]} -eq 0 ] && return 0
  if [ "$(id -u)" -eq 0 ]; then
    echo "Installing ${missing[*]}" >&2
    { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y "${missing[@]}"; } >/dev/null || exit 1
  else
    echo "Some system packages are missing. Please run: sudo apt-get install ${missing[*]}" >&2
    echo "To start the game without them, try: dotnet run --project src/Desktop" >&2
    exit 1
  fi
}

need_packages libgl1 libegl1 libgl1-mesa-dri fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji
