using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Building;

/// <summary>Text the player has placed in the map.</summary>
public class MO_Text : MapObject
{
    const int MaxLetters = 2000, MaxFontSize = 3000;   // applied when drawing, because map files can exceed these limits
    const int UnitsPerSize = 10;   // a font size of 10 makes letters about 1 m high

    readonly EngineLogger _log = new("MO_Text");

    public TextVisual Label;
    public (int Min, int Max) SizeLimits = (1, 300);

    public PropertyString Text { get; private set; }
    public PropertyInt FontSize { get; private set; }

    Color _baseColor;
    int _letterCount;

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        if (Text.Value.Length > MaxLetters || FontSize.Value > MaxFontSize)
            _log.Error($"A text with {Text.Value.Length} letters in size {FontSize.Value} exceeds the limit of {MaxLetters} letters in size {MaxFontSize}.");
        Map.inst!.LetterBudget.Allocate(ref _letterCount, Math.Min(Text.Value.Length, MaxLetters));
        Label.Text = Text.Value[.._letterCount];
        Label.FontSize = Math.Clamp(FontSize.Value, 1, MaxFontSize) * UnitsPerSize;
        Label.Color = _baseColor * Color!.Value;
    }

    protected override void OnInit()
    {
        base.OnInit();
        _baseColor = Label.Color;
        Text = CreateProperty(new PropertyString("Text", "Text"));
        FontSize = CreateProperty(new PropertyInt("FontSize", 10, SizeLimits));
    }

    protected override void OnDisposing() => Map.inst!.LetterBudget.Allocate(ref _letterCount, 0);
}
