using System.Globalization;

namespace Engine;

/// <summary>A line of text with a caret and a selection that reaches from the mark to it. Both stand between characters as people see them.</summary>
sealed class EditedText
{
    public string Text { get; private set; } = "";
    public int Caret
    {
        get;
        private set => (field, EndsLine) = (value, false);
    }

    /// <summary>Where a line is broken within a word, the caret stands at its end, not at the beginning of the next.</summary>
    public bool EndsLine { get; private set; }

    public int Mark { get; private set; }

    public int From => Math.Min(Caret, Mark);
    public int To => Math.Max(Caret, Mark);
    public string Selected => Text[From..To];

    public void Reset(string text)
    {
        Text = text;
        (Caret, Mark) = (Start(Caret), Start(Mark));
    }

    public void MoveTo(int at, bool selects, bool endsLine = false)
    {
        (Caret, EndsLine) = (Start(at), endsLine);
        if (!selects)
            Mark = Caret;
    }

    public void Step(int way, bool selects) => MoveTo(selects || From == To ? Beside(way) : way < 0 ? From : To, selects);

    public void Insert(string text)
    {
        int from = From;
        Text = Text[..from] + text + Text[To..];
        Caret = Mark = from + text.Length;
    }

    /// <summary>The selection, or the character beside the caret.</summary>
    public void Erase(int way)
    {
        if (From == To)
            Mark = Beside(way);
        Insert("");
    }

    int Beside(int way)
    {
        if (way > 0)
            return Caret + StringInfo.GetNextTextElementLength(Text, Caret);
        return Caret > 0 ? Start(Caret - 1) : 0;
    }

    /// <summary>Of the character in which this place lies.</summary>
    int Start(int at)
    {
        int start = 0;
        while (start < Text.Length && start + StringInfo.GetNextTextElementLength(Text, start) is var next && next <= at)
            start = next;
        return start;
    }
}
