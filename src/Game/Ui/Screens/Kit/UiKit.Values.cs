namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float FieldHeight = 52;

    public static Toggle Toggle(float height = FieldHeight)
    {
        var toggle = new Toggle();
        var style = new ToggleStyle { Toggle = toggle, Background = TintedImage("UI/panel#switch", Palette.DarkGrey), Knob = UiRect.At(Anchor.Center, new(0.92f * height)), KnobOffset = 0.42f * height };
        _ = new SceneObject("toggle")
        {
            new LayoutSize(1.85f * height, height), toggle, style, style.Background, new Highlight { Background = style.Background },
            new SceneObject("knob") { style.Knob, StaticImage("UI/panel#knob") },
        };
        return toggle;
    }

    public static Slider Slider(float max = 1, bool wholeNumbers = false)
    {
        Slider slider = CreateSlider(PanelImage("bar-fill"));
        (slider.High, slider.WholeNumbers) = (max, wholeNumbers);
        return slider;
    }

    /// <summary>Creates a slider from 0 to 1, with an image of the available values behind it, e.g. a range of colours.</summary>
    public static Slider RangeSlider(Image rangeImage)
    {
        Slider slider = CreateSlider(rangeImage);
        slider.FilledTrack = null;
        return slider;
    }

    public static TextField TextField(string placeholder = "", int lines = 1)
    {
        var field = new TextField { Insets = new(18, 8), Lines = lines };
        foreach (Label text in new[] { field.Label, field.Placeholder })
            (text.FontSize, text.Bold, text.Color) = (20, true, Palette.Cream);
        field.Placeholder.Color = Palette.Muted;
        var style = new TextFieldStyle { Field = field, Background = PanelImage("field"), NormalSprite = Sprite("UI/panel#field"), FocusedSprite = Sprite("UI/panel#field-edited") };
        var obj = new SceneObject("field") { new LayoutSize(320, lines > 1 ? float.NaN : FieldHeight), style.Background, field, style, new Highlight { Background = style.Background } };
        if (placeholder != "")
            obj.Add(new LocalizedText { Key = placeholder, Text = field.Placeholder });
        return field;
    }

    public static TextField NumberField(float width)
    {
        TextField field = TextField().Sized(width, height: 40);
        (field.Kind, field.Insets) = (TextKind.Number, new(6, 4));
        field.Label.Align = field.Placeholder.Align = TextAlign.Center;
        return field;
    }

    /// <summary>Creates a row with a name on the left and a control on the right.</summary>
    public static SceneObject SettingRow(string key, UiElement control) => Row(Line(key).Growing(), control);

    public static SceneObject SettingRow(string key, string icon, UiElement control) => Row(Icon(icon, 36), Line(key).Growing(), control);

    /// <summary>Enables a toggle, slider or text field, or greys it out. For buttons, use <see cref="MButton.SetInteractiable"/>.</summary>
    public static void SetInteractable(this Component control, bool isInteractable)
    {
        UiGroup group = control.Get<UiGroup>() ?? control.Object.Add(new UiGroup());
        (group.Interactable, group.Alpha) = (isInteractable, isInteractable ? 1 : DefaultButtonConfig.DisabledOpacityMod);
    }

    static Slider CreateSlider(Image fill)
    {
        const float knobSize = 40, knobRadius = knobSize / 2;
        SceneObject filled = new("filled") { new SceneObject("bar") { UiRect.Along(Anchor.Center, 16, inset: 4 - knobRadius), fill } };
        SceneObject knob = new("knob") { new SceneObject("picture") { UiRect.At(Anchor.Center, new(knobSize)), StaticImage("UI/panel#knob") } };
        var slider = new Slider { FilledTrack = filled, Knob = knob };
        _ = new SceneObject("slider")
        {
            new LayoutSize(240, FieldHeight),
            new SceneObject("range")
            {
                UiRect.Fill(new(knobRadius, 0)), new Image { Color = Color.Clear }, slider, new Highlight { Background = fill },
                new SceneObject("track") { UiRect.Along(Anchor.Center, 24, inset: -knobRadius), PanelImage("bar") },
                filled, knob,
            },
        };
        return slider;
    }
}
