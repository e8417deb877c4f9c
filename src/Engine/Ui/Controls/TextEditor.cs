using System.Globalization;

namespace Engine;

/// <summary>A line of text with a caret and a selection that reaches from the mark to it. Both stand between characters as people see them.</summary>
sealed class TextEditor
{
    public string Text { get; private set; } = "";
    public int Caret
    {
        get;
        private set => (field, IsAtLineEnd) = (value, false);
    }

    /// <summary>Where a line is broken within a word, the caret stands at its end, not at the beginning of the next.</summary>
    public bool IsAtLineEnd { get; private set; }

    public int SelectionAnchor { get; private set; }

    public int From => Math.Min(Caret, SelectionAnchor);
    public int To => Math.Max(Caret, SelectionAnchor);
    public string Selected => Text[From..To];

    public void Reset(string text)
    {
        Text = text;
        (Caret, SelectionAnchor) = (CharacterStart(Caret), CharacterStart(SelectionAnchor));
    }

    public void MoveTo(int at, bool selects, bool isAtLineEnd = false)
    {
        (Caret, IsAtLineEnd) = (CharacterStart(at), isAtLineEnd);
        if (!selects)
            SelectionAnchor = Caret;
    }

    public void Step(int direction, bool selects) => MoveTo(selects || From == To ? NextTo(direction) : direction < 0 ? From : To, selects);

    public void Insert(string text)
    {
        int from = From;
        Text = Text[..from] + text + Text[To..];
        Caret = SelectionAnchor = from + text.Length;
    }

    /// <summary>The selection, or the character beside the caret.</summary>
    public void Erase(int direction)
    {
        if (From == To)
            SelectionAnchor = NextTo(direction);
        Insert("");
    }

    int NextTo(int direction)
    {
        if (direction > 0)
            return Caret + StringInfo.GetNextTextElementLength(Text, Caret);
        return Caret > 0 ? CharacterStart(Caret - 1) : 0;
    }

    /// <summary>Of the character in which this place lies.</summary>
    int CharacterStart(int at)
    {
        int start = 0;
        while (start < Text.Length && start + StringInfo.GetNextTextElementLength(Text, start) is var next && next <= at)
            start = next;
        return start;
    }
}
