namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>Creates a screen's title, which is cut off if it doesn't fit on one line.</summary>
    public static Label Title(string key = "") => Text("title", key, 30);

    /// <summary>Creates a title with an outline that keeps it readable in front of a scene.</summary>
    public static OutlinedText OutlinedTitle(string key = "", float size = 30)
    {
        float outlineWidth = size / 10;
        var title = new OutlinedText { Text = Text("title", key, size), OutlineLabels = new Label[size > 40 ? 16 : 8] };
        var obj = new SceneObject("outlined title") { title };
        for (int i = 0; i < title.OutlineLabels.Length; i++)
        {
            Label outline = title.OutlineLabels[i] = Text("outline", "", size, Palette.Ink);
            outline.Object.Add(UiRect.Fill()).Shift = outlineWidth * Geometry.Direction(i * 360f / title.OutlineLabels.Length);
            obj.Add(outline.Object);
        }
        obj.Add(title.Text.Object);
        return title;
    }

    /// <summary>Creates a heading for a card or part of a screen.</summary>
    public static Label Heading(string key = "") => Text("heading", key, 24);

    /// <summary>Creates a line of text, such as the name of a row. Buttons use the same size.</summary>
    public static Label Line(string key = "") => Text("line", key, 22);

    /// <summary>Creates a paragraph that wraps onto as many lines as it needs.</summary>
    public static Label Body(string key = "")
    {
        Label text = Text("body", key, 18).Wrapped();
        text.Object.Add(new BodyTextStyle { Text = text });
        return text;
    }

    /// <summary>Creates a paragraph that scrolls if there isn't enough room for all of it.</summary>
    public static Label ScrollingBody()
    {
        Label text = Body();
        MakeScrollable(text.Object, horizontal: false);
        return text;
    }

    /// <summary>Creates small, muted text for less important information.</summary>
    public static Label Caption(string key = "") => Text("caption", key, 15, Palette.Muted);

    /// <summary>Creates text that explains why there is nothing else to show.</summary>
    public static Label Notice(string key = "") => Text("notice", key, 22, Palette.Muted).Wrapped().Centered();

    public static Label Number() => Text("number", "", 22);

    public static Label Centered(this Label text)
    {
        text.Align = TextAlign.Center;
        return text;
    }

    /// <summary>Wraps long text onto more lines instead of cutting it off.</summary>
    public static Label Wrapped(this Label text)
    {
        (text.Wraps, text.Truncates) = (true, false);
        return text;
    }

    /// <summary>Lets the text contain a number whose digits roll when it changes.</summary>
    public static UITextEffect_Counter WithCounter(this Label text)
    {
        var oldText = new Label { FontSize = text.FontSize, Bold = text.Bold, Align = text.Align, Wraps = text.Wraps, Truncates = text.Truncates, CatchesPointer = false };
        var counter = new UITextEffect_Counter { Text = text, PreviousText = oldText, Enabled = false };
        text.Object.Add(counter);
        text.Object.Add(new SceneObject("previous", active: false) { FillParent(), oldText });
        return counter;
    }

    static Label Text(string name, string key, float size, Color? color = null)
    {
        var text = new Label { FontSize = size, Bold = true, Color = color ?? Palette.Cream, Truncates = true, CatchesPointer = false };
        var obj = new SceneObject(name) { text };
        if (key != "")
            obj.Add(new LocalizedText { Key = key, Text = text });
        return text;
    }
}
