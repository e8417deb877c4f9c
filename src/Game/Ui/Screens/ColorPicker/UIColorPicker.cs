namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>Lets the player mix a colour.</summary>
public class UIColorPicker : UIContainer<UIColorPickerData>
{
    public MButton BackButton;
    public Slider HueSlider, SaturationSlider, ValueSlider, AlphaSlider;
    public Image OldColorImage, CurrentColorImage;
    public TextField HexInput;

    Color Current => Color.FromHsv(HueSlider.Value / 360, SaturationSlider.Value, ValueSlider.Value) with { A = AlphaSlider.Value };

    public override void Init()
    {
        HideOnBackgroundClick = true;
        BackButton.OnClickEvent += Hide;
        foreach (Slider slider in new[] { HueSlider, SaturationSlider, ValueSlider, AlphaSlider })
            slider.Changed += _ => Draw();
        HexInput.Changed += text =>
        {
            if (text.TrimStart('#') is { Length: 6 or 8 } code && code.All(char.IsAsciiHexDigit))
                SetFromColor(Color.Parse("#" + code));
        };
    }

    public override void OnShow()
    {
        OldColorImage.Color = Data.OldColor;
        SetFromColor(Data.OldColor);
    }

    public override void OnHide() => Data.Callback?.Invoke(Current);

    void SetFromColor(Color color)
    {
        (float hue, float saturation, float value) = (color.Hsv.X, color.Hsv.Y, color.Hsv.Z);
        HueSlider.SetQuietly(hue * 360);
        SaturationSlider.SetQuietly(saturation);
        ValueSlider.SetQuietly(value);
        AlphaSlider.SetQuietly(color.A);
        Draw();
    }

    void Draw()
    {
        CurrentColorImage.Color = Current;
        if (!HexInput.IsEdited)
            HexInput.SetQuietly($"{Current}");
    }

    [Screen(typeof(UIColorPickerData))]
    static SceneObject Screen()
    {
        var picker = new UIColorPicker
        {
            HueSlider = Make.Slider(0, 360), SaturationSlider = Make.Slider(), ValueSlider = Make.Slider(), AlphaSlider = Make.Slider(),
            OldColorImage = Make.Swatch(), CurrentColorImage = Make.Swatch(), HexInput = Make.TextField().Sized(width: 160),
        };
        return Make.Window(picker, 520, Make.Title("ColorPicker.Title"), picker.BackButton = Make.CloseButton(),
            Make.Setting("ColorPicker.Hue", picker.HueSlider), Make.Setting("ColorPicker.Saturation", picker.SaturationSlider),
            Make.Setting("ColorPicker.Value", picker.ValueSlider), Make.Setting("ColorPicker.Alpha", picker.AlphaSlider),
            Make.Row(picker.OldColorImage, picker.CurrentColorImage, picker.HexInput));
    }
}
