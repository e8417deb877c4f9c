#!/usr/bin/env bash
# Runs the tests in one process per core, and prints the total at the end. The tests must already be built. Arguments are passed on to each process.
# A process that crashes counts as a failed test, and so does an assembly whose tests didn't run.
set -uo pipefail
cd "$(dirname "$0")/.."
export DOTNET_CLI_UI_LANGUAGE=en   # the output is parsed below

logs=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null; rm -rf "$logs"' EXIT

assemblies=()
for project in tests/*/*.csproj; do
  assemblies+=("${project%/*}"/bin/Release/*/"$(basename "$project" .csproj).dll")
done

shares=$(nproc)
mkdir "$logs/taken"
for share in $(seq "$shares"); do
  TEST_SHARE=$logs/taken dotnet test "${assemblies[@]}" --nologo "$@" &>"$logs/$share" &
  processes[share]=$!
done

passed=0 failed=0 skipped=0
for share in $(seq "$shares"); do
  wait "${processes[share]}"
  code=$?
  read -r p f s < <(awk -F '[:,]' '/^[A-Z][a-z]+! +- Failed:/ { f += $2; p += $4; s += $6 } END { print p + 0, f + 0, s + 0 }' "$logs/$share")
  if [ "$f" -eq 0 ] && [ "$code" -ne 0 ]; then
    echo "Process $share of $shares didn't run all its tests:"
    f=1
  fi
  [ "$f" -eq 0 ] || cat "$logs/$share"
  passed=$((passed + p)) failed=$((failed + f)) skipped=$((skipped + s))
done

for assembly in "${assemblies[@]##*/}"; do
  # With a filter, it is fine if no tests of an assembly match.
  if [ $# -eq 0 ] && ! grep -q "^[A-Z][a-z]*! .* - $assembly" "$logs"/[0-9]*; then
    echo "No process ran any tests of $assembly."
    failed=$((failed + 1))
  fi
done

[ $((passed + failed)) -gt 0 ] || cat "$logs/1"
echo "$passed passed, $failed failed, $skipped skipped"
[ "$failed" -eq 0 ] && [ "$passed" -gt 0 ]
