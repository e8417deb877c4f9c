using System.Globalization;

namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>A colour channel the player can edit with a slider or as a number.</summary>
public class ColorChannel : Component
{
    public Slider Slider;
    public TextField InputField;
    public UIEffect_HSVA RangeEffect;
    public int DisplayMax;   // the number displayed for a value of 1
    public Action? Changed;   // called when the player changes the value

    /// <summary>The value, from 0 to 1.</summary>
    public float Value
    {
        get => Slider.Value;
        set => Slider.SetWithoutNotify(value);
    }

    public void Draw(Vector4 hsva)
    {
        RangeEffect.SetColor(hsva);
        if (!InputField.IsFocused)
            UpdateInputField();
    }

    protected override void OnCreated()
    {
        Slider.Changed = _ => Changed?.Invoke();
        InputField.Changed = text =>
        {
            if (!int.TryParse(text, CultureInfo.InvariantCulture, out int number))
                return;
            Value = Math.Abs((float)number / DisplayMax);
            Changed?.Invoke();
        };
        InputField.EditingEnded = _ => UpdateInputField();
    }

    void UpdateInputField() => InputField.SetWithoutNotify(Math.Round(Value * DisplayMax).ToString(CultureInfo.InvariantCulture));

    internal static ColorChannel Build(string key, int displayMax, Vector4 channelMask)
    {
        Image range = UiKit.PanelImage("bar-fill");
        var channel = new ColorChannel { DisplayMax = displayMax, RangeEffect = new() { Image = range, HorizontalGradient = channelMask }, Slider = UiKit.RangeSlider(range), InputField = UiKit.NumberField(72) };
        range.Object.Add(channel.RangeEffect);
        channel.Value = 1;
        UiKit.Row(UiKit.Line(key).Sized(width: 124), channel.Slider.Growing(), channel.InputField).Add(channel);
        return channel;
    }
}
