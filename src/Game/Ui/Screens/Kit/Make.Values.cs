namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    const float FieldHeight = 52;

    /// <summary>A switch.</summary>
    public static Toggle Toggle()
    {
        var mark = new SceneObject("on") { Plate("switch-on"), new SceneObject("knob") { UiRect.At(Spot.Right, new(48, 48), new(-2, 0)), Drawing("UI/panel#knob") } };
        var toggle = new Toggle { Mark = mark };
        _ = new SceneObject("toggle") { new LayoutSize(96, FieldHeight), toggle, Plate("switch"), new SceneObject("knob") { UiRect.At(Spot.Left, new(48, 48), new(2, 0)), Drawing("UI/panel#knob") }, mark };
        return toggle;
    }

    public static Slider Slider(float low = 0, float high = 1, bool whole = false)
    {
        const float knobSize = 40, ends = knobSize / 2;
        SceneObject filled = new("filled") { new SceneObject("bar") { UiRect.Along(Spot.Center, 16, fromEnds: 4 - ends), Plate("bar-fill") } };
        SceneObject knob = new("knob") { new SceneObject("picture") { UiRect.At(Spot.Center, new(knobSize)), Drawing("UI/panel#knob") } };
        var slider = new Slider { Low = low, High = high, Whole = whole, Filled = filled, Knob = knob };
        _ = new SceneObject("slider")
        {
            new LayoutSize(240, FieldHeight),
            new SceneObject("way")
            {
                UiRect.Fill(new(ends, 0)), new Image { Color = Color.Clear }, slider,
                new SceneObject("track") { UiRect.Along(Spot.Center, 24, fromEnds: -ends), Plate("bar") },
                filled, knob,
            },
        };
        return slider;
    }

    public static TextField TextField(string placeholder = "")
    {
        var field = new TextField { Insets = new(18, 8) };
        foreach (Label text in new[] { field.Label, field.Placeholder })
            (text.FontSize, text.Bold, text.Color) = (20, true, Paint.Cream);
        field.Placeholder.Color = Paint.Quiet;
        var o = new SceneObject("field") { new LayoutSize(320, FieldHeight), Plate("field"), field };
        if (placeholder != "")
            o.Add(new LocalizedText { Key = placeholder, Text = field.Placeholder });
        return field;
    }

    public static TextField NumberField()
    {
        TextField field = TextField().Sized(width: 120);
        field.Kind = TextKind.Number;
        return field;
    }

    /// <summary>A row with its name on the left and a control on the right.</summary>
    public static SceneObject Setting(string key, Element control) => Row(Line(key).Growing(), control);
}
