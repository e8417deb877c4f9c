using System.Globalization;

namespace Engine;

/// <summary>Edits text with a caret and a selection. Never splits a character, or separates it from its accents.</summary>
sealed class TextEditor
{
    public string Text { get; private set; } = "";
    public int Caret
    {
        get;
        private set => (field, IsAtLineEnd) = (value, false);
    }

    /// <summary>Whether the caret is at the end of the line instead of the start of the next one, if a word is broken there.</summary>
    public bool IsAtLineEnd { get; private set; }

    public int SelectionAnchor { get; private set; }

    public int SelectionStart => Math.Min(Caret, SelectionAnchor);
    public int SelectionEnd => Math.Max(Caret, SelectionAnchor);
    public string SelectedText => Text[SelectionStart..SelectionEnd];

    public void Reset(string text)
    {
        Text = text;
        (Caret, SelectionAnchor) = (GetCharacterStart(Caret), GetCharacterStart(SelectionAnchor));
    }

    public void MoveTo(int index, bool extendsSelection, bool isAtLineEnd = false)
    {
        (Caret, IsAtLineEnd) = (GetCharacterStart(index), isAtLineEnd);
        if (!extendsSelection)
            SelectionAnchor = Caret;
    }

    public void Step(int direction, bool extendsSelection) => MoveTo(extendsSelection || SelectionStart == SelectionEnd ? GetNeighbor(direction) : direction < 0 ? SelectionStart : SelectionEnd, extendsSelection);

    public void Insert(string text)
    {
        int from = SelectionStart;
        Text = Text[..from] + text + Text[SelectionEnd..];
        Caret = SelectionAnchor = from + text.Length;
    }

    /// <summary>Deletes the selection, or the character next to the caret if nothing is selected.</summary>
    public void Erase(int direction)
    {
        if (SelectionStart == SelectionEnd)
            SelectionAnchor = GetNeighbor(direction);
        Insert("");
    }

    int GetNeighbor(int direction)
    {
        if (direction > 0)
            return Caret + StringInfo.GetNextTextElementLength(Text, Caret);
        return Caret > 0 ? GetCharacterStart(Caret - 1) : 0;
    }

    /// <summary>Returns the start of the character at this index.</summary>
    int GetCharacterStart(int index)
    {
        int start = 0;
        while (start < Text.Length && start + StringInfo.GetNextTextElementLength(Text, start) is var next && next <= index)
            start = next;
        return start;
    }
}
