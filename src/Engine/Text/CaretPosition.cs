namespace Engine;

/// <summary>A caret position in a line: before the character at `Index`, or at the end of a line that is broken within a word.</summary>
/// <param name="X">The distance from the line's left end.</param>
/// <param name="EndX">Like `X`, but for the far side of that character, which is its left side in right-to-left text.</param>
readonly record struct CaretPosition(int Index, float X, float EndX, bool IsAtLineEnd = false);
