namespace Engine;

/// <summary>Where a caret can stand in a line: before the character of this index, or at the end of a line that is broken there within a word.</summary>
/// <param name="X">How far from the line's left end.</param>
/// <param name="EndX">The same for its place behind that character, which is on the left of it if the text runs to the left.</param>
readonly record struct CaretPosition(int Index, float X, float EndX, bool IsAtLineEnd = false);
