using System.Globalization;

namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>One of the four numbers of a colour, with a slider that shows its whole range and a field to type it.</summary>
public class ColorChannel : Component
{
    public Slider Slider;
    public TextField InputField;
    public UIEffect_HSVA Range;

    /// <summary>What the player reads at the upper end.</summary>
    public int Most;

    /// <summary>By the player.</summary>
    public Action? Changed;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => Slider.Value;
        set => Slider.SetQuietly(value);
    }

    public void Draw(Vector4 hsva)
    {
        Range.Show(hsva);
        if (!InputField.IsFocused)
            WriteNumber();
    }

    protected override void OnCreated()
    {
        Slider.Changed = _ => Changed?.Invoke();
        InputField.Changed = text =>
        {
            if (!int.TryParse(text, CultureInfo.InvariantCulture, out int number))
                return;
            Value = Math.Abs((float)number / Most);
            Changed?.Invoke();
        };
        InputField.Ended = _ => WriteNumber();
    }

    void WriteNumber() => InputField.SetQuietly(Math.Round(Value * Most).ToString(CultureInfo.InvariantCulture));

    internal static ColorChannel Build(string key, int most, Vector4 itself)
    {
        Image range = Make.Plate("bar-fill");
        var channel = new ColorChannel { Most = most, Range = new() { Image = range, AlongX = itself }, Slider = Make.RangeSlider(range), InputField = Make.NumberField(72) };
        range.Object.Add(channel.Range);
        channel.Value = 1;
        Make.Row(Make.Line(key).Sized(width: 124), channel.Slider.Growing(), channel.InputField).Add(channel);
        return channel;
    }
}
