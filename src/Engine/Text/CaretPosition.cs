namespace Engine;

/// <summary>A caret position in a line: before the character at `Index`, or at the end of a line that is broken within a word.</summary>
/// <param name="X">The distance from the line's left end.</param>
/// <param name="EndX">The far side of the character, measured like `X`. In right-to-left text, this is the character's left side.</param>
readonly record struct CaretPosition(int Index, float X, float EndX, bool IsAtLineEnd = false);
