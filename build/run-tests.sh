#!/usr/bin/env bash
# Runs the tests that are built, shared out among as many processes as there are cores. Arguments go to each of them.
# The last line counts all. A process that dies, or finds nothing to run, counts as a failed test.
set -uo pipefail
cd "$(dirname "$0")/.."
export DOTNET_CLI_UI_LANGUAGE=en   # its words are searched below

logs=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null; rm -rf "$logs"' EXIT

assemblies=()
for project in tests/*/*.csproj; do
  assemblies+=("${project%/*}"/bin/Release/*/"$(basename "$project" .csproj).dll")
done

shares=$(nproc)
for share in $(seq "$shares"); do
  TEST_SHARE=$share/$shares dotnet test "${assemblies[@]}" --nologo "$@" &>"$logs/$share" &
  processes[share]=$!
done

passed=0 failed=0 skipped=0
for share in $(seq "$shares"); do
  wait "${processes[share]}"
  code=$?
  read -r ran p f s < <(awk -F '[:,]' '/^[A-Z][a-z]+! +- Failed:/ { ran++; f += $2; p += $4; s += $6 } END { print ran + 0, p + 0, f + 0, s + 0 }' "$logs/$share")
  # Arguments may choose so few tests that there is none for some.
  if [ "$f" -eq 0 ] && { [ "$code" -ne 0 ] || [ $# -eq 0 ] && [ "$ran" -lt ${#assemblies[@]} ]; }; then
    echo "Process $share of $shares has not run all its tests:"
    f=1
  fi
  [ "$f" -eq 0 ] || cat "$logs/$share"
  passed=$((passed + p)) failed=$((failed + f)) skipped=$((skipped + s))
done

[ $((passed + failed)) -gt 0 ] || cat "$logs/1"
echo "$passed passed, $failed failed, $skipped skipped"
[ "$failed" -eq 0 ] && [ "$passed" -gt 0 ]
