namespace Engine;

/// <summary>Where a caret can stand in a line: before the character of this index, or at the end of a line that is broken there within a word.</summary>
/// <param name="Left">How far from the line's left end.</param>
readonly record struct CaretPlace(int Index, float Left, bool EndsLine = false);
