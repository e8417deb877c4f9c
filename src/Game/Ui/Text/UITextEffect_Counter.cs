namespace Mirevale.Ui.Text;

/// <summary>Writes a sentence with a number in it. When that changes, each new digit rolls into the place of the old one; all others stand still.</summary>
public class UITextEffect_Counter : Component
{
    /// <summary>In real seconds.</summary>
    const float Duration = 1;

    public Label Text;

    /// <summary>The sentence as it was, of which only the digits that go are seen. It lies over the other.</summary>
    public Label OldText;

    string _number = "", _oldNumber = "";
    int _numberStart;
    double _startTime;

    /// <param name="sentence">With {0} for the number.</param>
    public void Set(string sentence, int number, bool instant = false)
    {
        string next = MFormat.Amount(number);
        if (next != _number)
        {
            (_oldNumber, _number) = (_number, next);
            _startTime = instant ? double.NegativeInfinity : Clock.RealNow;
            Enabled = OldText.Object.Active = true;
        }
        Text.Text = sentence.Replace("{0}", RichNumber(_number));
        OldText.Text = sentence.Replace("{0}", RichNumber(_oldNumber));
        _numberStart = RichText.Length(sentence.Split("{0}")[0]);
    }

    protected override void OnLateFrame()
    {
        Text.Invalidate();
        OldText.Invalidate();
        float t = Ease.InOutSine.At((float)(Clock.RealNow - _startTime) / Duration), height = Text.FontSize;
        if (t >= 1)
        {
            Enabled = OldText.Object.Active = false;
            return;
        }
        foreach (ref Glyph glyph in Text.Glyphs)
            if (Differs(glyph, _number, _oldNumber))
                Move(ref glyph, (t - 1) * height, t);
        foreach (ref Glyph glyph in OldText.Glyphs)
            Move(ref glyph, t * height, Differs(glyph, _oldNumber, _number) ? 1 - t : 0);
    }

    /// <summary>Whether it is a digit of this number, and the other has another one there, or none. Both end at the same place.</summary>
    bool Differs(Glyph glyph, string number, string other)
    {
        int fromEnd = _numberStart + number.Length - glyph.Index;
        return fromEnd > 0 && fromEnd <= number.Length && (fromEnd > other.Length || number[^fromEnd] != other[^fromEnd]);
    }

    static void Move(ref Glyph glyph, float up, float alpha)
    {
        var offset = new Vector2(0, up);
        glyph = glyph with
        {
            BottomLeft = glyph.BottomLeft + offset, TopLeft = glyph.TopLeft + offset, TopRight = glyph.TopRight + offset, BottomRight = glyph.BottomRight + offset,
            Color = glyph.Color.Faded(alpha),
        };
    }

    static string RichNumber(string number) => $"<color=#FFFFFF><size=110%>{number}</size></color>";
}
