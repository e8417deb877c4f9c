namespace Mirevale.Ui.Text;

/// <summary>Shows text that contains a number. When the number changes, only the digits that differ roll to their new values.</summary>
public class UITextEffect_Counter : Component
{
    const float Duration = 1;   // seconds, real time

    public Label Text;
    public Label PreviousText;   // the previous text, of which only the outgoing digits are visible

    string _number = "", _previousNumber = "";
    int _numberStart;
    double _startTime;

    /// <param name="sentence">The text, with {0} in place of the number.</param>
    public void Set(string sentence, int number, bool instant = false)
    {
        string newNumber = MFormat.Amount(number);
        if (newNumber != _number)
        {
            (_previousNumber, _number) = (_number, newNumber);
            _startTime = instant ? double.NegativeInfinity : Clock.RealNow;
            Enabled = PreviousText.Object.Active = true;
        }
        Text.Text = sentence.Replace("{0}", FormatNumber(_number));
        PreviousText.Text = sentence.Replace("{0}", FormatNumber(_previousNumber));
        _numberStart = RichText.Length(sentence.Split("{0}")[0]);
    }

    protected override void OnLateFrame()
    {
        Text.Invalidate();
        PreviousText.Invalidate();
        float t = Ease.InOutSine.Evaluate((float)(Clock.RealNow - _startTime) / Duration), height = Text.FontSize;
        if (t >= 1)
        {
            Enabled = PreviousText.Object.Active = false;
            return;
        }
        foreach (ref Glyph glyph in Text.Glyphs)
            if (HasChanged(glyph, _number, _previousNumber))
                MoveAndFade(ref glyph, (t - 1) * height, t);
        foreach (ref Glyph glyph in PreviousText.Glyphs)
            MoveAndFade(ref glyph, t * height, HasChanged(glyph, _previousNumber, _number) ? 1 - t : 0);
    }

    /// <summary>Returns whether the glyph is a digit that differs from the digit in the same place of the other number. Places are counted from the right.</summary>
    bool HasChanged(Glyph glyph, string number, string other)
    {
        int fromEnd = _numberStart + number.Length - glyph.Index;
        return fromEnd > 0 && fromEnd <= number.Length && (fromEnd > other.Length || number[^fromEnd] != other[^fromEnd]);
    }

    static void MoveAndFade(ref Glyph glyph, float offsetY, float alpha)
    {
        var offset = new Vector2(0, offsetY);
        glyph = glyph with
        {
            BottomLeft = glyph.BottomLeft + offset, TopLeft = glyph.TopLeft + offset, TopRight = glyph.TopRight + offset, BottomRight = glyph.BottomRight + offset,
            Color = glyph.Color.Faded(alpha),
        };
    }

    static string FormatNumber(string number) => $"<color=#FFFFFF><size=110%>{number}</size></color>";
}
