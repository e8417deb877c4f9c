using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>Lets the player pick a colour with a hue ring, a box, sliders or a hex code.</summary>
public class UIColorPicker : UIContainer<UIColorPickerData>
{
    const float WheelSize = 300, BoxSize = 156, Gap = 12;

    public MButton BackButton;
    public ColorPad ColorWheel, ColorBox;
    public SceneObject ColorWheelPicker;
    public UiRect ColorBoxPicker;
    public UIEffect_HSVA ColorBoxHSVA;
    public ColorChannel Hue, Saturation, Value, Alpha;
    public Image OldColorImage, CurrentColorImage;
    public TextField HexInput;

    bool _isChanged;

    Color CurrentColor => Color.FromHsv(Hue.Value, Saturation.Value, Value.Value) with { A = Alpha.Value };

    public override void Init()
    {
        HideOnBackgroundClick = true;
        BackButton.OnClickEvent += Hide;
        ColorWheel.PositionPicked = position => ApplyChange(() => Hue.Value = (Geometry.AngleOf(position - new Vector2(0.5f)) + 360) % 360 / 360);
        ColorBox.PositionPicked = position => ApplyChange(() => (Saturation.Value, Value.Value) = (position.X, position.Y));
        foreach (ColorChannel channel in new[] { Hue, Saturation, Value, Alpha })
            channel.Changed = () => ApplyChange(static () => { });
        HexInput.Changed = text =>
        {
            if (Color.TryParse("#" + text.Trim().TrimStart('#'), out Color color))
                ApplyChange(() => SetFromColor(Data.HasAlpha ? color : color with { A = Alpha.Value }));
        };
        HexInput.EditingEnded = _ => Draw();
    }

    /// <summary>Starts with the given colour. If there is none, starts with the colour the player picked last time.</summary>
    public override void OnShow()
    {
        _isChanged = false;
        OldColorImage.Color = Data.OldColor;
        Alpha.Object.Active = Data.HasAlpha;
        if (Data.OldColor != default)
            SetFromColor(Data.OldColor);
        Draw();
    }

    /// <summary>Reports the colour only if the player has changed it.</summary>
    public override void OnHide()
    {
        if (_isChanged)
            Data.Callback?.Invoke(CurrentColor);
    }

    void SetFromColor(Color color) => (Hue.Value, Saturation.Value, Value.Value, Alpha.Value) = (color.Hsv.X, color.Hsv.Y, color.Hsv.Z, color.A);

    void ApplyChange(Action change)
    {
        _isChanged = true;
        change();
        Draw();
    }

    void Draw()
    {
        var hsva = new Vector4(Hue.Value, Saturation.Value, Value.Value, Alpha.Value);
        Hue.Draw(Vector4.One);
        Saturation.Draw(hsva with { W = 1 });
        Value.Draw(hsva with { W = 1 });
        Alpha.Draw(hsva);
        ColorBoxHSVA.SetColor(hsva with { W = 1 });
        ColorBoxPicker.AnchorLow = ColorBoxPicker.AnchorHigh = new(Saturation.Value, Value.Value);
        ColorWheelPicker.LocalAngle = Hue.Value * 360;
        CurrentColorImage.Color = CurrentColor;
        if (!HexInput.IsFocused)
            HexInput.SetWithoutNotify($"{CurrentColor}");
    }

    [Screen(typeof(UIColorPickerData))]
    static SceneObject Screen()
    {
        var picker = new UIColorPicker
        {
            DestroyOnHide = false,   // keeps the last colour for the next time
            Hue = ColorChannel.Build("ColorPicker.Hue", 360, Vector4.UnitX), Saturation = ColorChannel.Build("ColorPicker.Saturation", 100, Vector4.UnitY),
            Value = ColorChannel.Build("ColorPicker.Value", 100, Vector4.UnitZ), Alpha = ColorChannel.Build("ColorPicker.Alpha", 100, Vector4.UnitW),
            OldColorImage = UiKit.Swatch(), CurrentColorImage = UiKit.Swatch(), HexInput = UiKit.TextField().Sized(width: 160),
        };
        return UiKit.Window(picker, 860, UiKit.Title("ColorPicker.Title"), picker.BackButton = UiKit.CloseButton(), new SceneObject("content")
        {
            new Row { Spacing = Gap }, new Column { Spacing = Gap }, new OrientationLayout(), UiKit.CenteredRow(picker.CreateWheel()),
            UiKit.Column(picker.Hue, picker.Saturation, picker.Value, picker.Alpha, UiKit.Row(picker.OldColorImage, picker.CurrentColorImage, picker.HexInput.Growing())).Growing(),
        });
    }

    /// <summary>Creates the hue ring with the saturation and value box inside it.</summary>
    SceneObject CreateWheel()
    {
        Image wheel = new(), box = new();
        (ColorWheel, ColorBox) = (new(), new());
        ColorBoxHSVA = new() { Image = box, HorizontalGradient = Vector4.UnitY, VerticalGradient = Vector4.UnitZ };
        ColorBoxPicker = UiRect.At(Anchor.Center, new(26));
        ColorWheelPicker = new("hue pointer") { UiRect.Fill(), new SceneObject("marker") { UiRect.At(Anchor.Right, new(36)), CreateMarker() } };
        return new("wheel")
        {
            new LayoutSize(WheelSize, WheelSize), wheel, new UIEffect_HSVA { Image = wheel, IsWheel = true }, ColorWheel, ColorWheelPicker,
            new SceneObject("box") { UiRect.At(Anchor.Center, new(BoxSize)), box, ColorBoxHSVA, ColorBox, new SceneObject("marker") { ColorBoxPicker, CreateMarker() } },
        };

        static Image CreateMarker() => new() { Sprite = Assets.Get<Sprite>("UI/panel#ring"), CatchesPointer = false };
    }
}
