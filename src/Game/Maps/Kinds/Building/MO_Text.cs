using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Kinds.Building;

/// <summary>Words in the air.</summary>
public class MO_Text : MapObject
{
    /// <summary>A file can ask for more.</summary>
    const int MostLetters = 2000, LargestFont = 3000;

    /// <summary>A size of ten is a metre.</summary>
    const int UnitsPerSize = 10;

    readonly EngineLogger _log = new("MO_Text");

    public TextVisual Label;
    public (int Min, int Max) SizeLimits = (1, 300);

    public PropertyString Text { get; private set; }
    public PropertyInt FontSize { get; private set; }

    Color _drawn;
    int _letters;

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        if (Text.Value.Length > MostLetters || FontSize.Value > LargestFont)
            _log.Error($"A text of {Text.Value.Length} letters in size {FontSize.Value} is cut to {MostLetters} and {LargestFont}.");
        Map.inst!.Letters.Take(ref _letters, Math.Min(Text.Value.Length, MostLetters));
        Label.Text = Text.Value[.._letters];
        Label.FontSize = Math.Clamp(FontSize.Value, 1, LargestFont) * UnitsPerSize;
        Label.Color = _drawn * Color!.Value;
    }

    protected override void OnInit()
    {
        base.OnInit();
        _drawn = Label.Color;
        Text = CreateProperty(new PropertyString("Text", "Text"));
        FontSize = CreateProperty(new PropertyInt("FontSize", 10, SizeLimits));
    }

    protected override void OnDisposing() => Map.inst!.Letters.Take(ref _letters, 0);
}
