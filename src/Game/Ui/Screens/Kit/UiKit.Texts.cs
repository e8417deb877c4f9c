namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>Of a screen: one line, cut if it is too long.</summary>
    public static Label Title(string key = "") => Text("title", key, 30);

    /// <summary>Over the world.</summary>
    public static OutlinedText OutlinedTitle(string key = "", float size = 30)
    {
        float width = size / 10;
        var title = new OutlinedText { Text = Text("title", key, size), OutlineLabels = new Label[size > 40 ? 16 : 8] };
        var o = new SceneObject("inked") { title };
        for (int i = 0; i < title.OutlineLabels.Length; i++)
        {
            Label ink = title.OutlineLabels[i] = Text("ink", "", size, Palette.Ink);
            ink.Object.Add(UiRect.Fill()).Shift = width * Geometry.Direction(i * 360f / title.OutlineLabels.Length);
            o.Add(ink.Object);
        }
        o.Add(title.Text.Object);
        return title;
    }

    /// <summary>Of a card or a part of a screen.</summary>
    public static Label Heading(string key = "") => Text("heading", key, 24);

    /// <summary>The name of a row, as large as the text of a button.</summary>
    public static Label Line(string key = "") => Text("line", key, 22);

    /// <summary>As many lines as it needs.</summary>
    public static Label Body(string key = "")
    {
        Label text = Text("body", key, 18).Wrapped();
        text.Object.Add(new BodyTextStyle { Text = text });
        return text;
    }

    /// <summary>A body of any length: as high as its lines while there is room for them, and scrolled where there isn't.</summary>
    public static Label LongBody()
    {
        Label text = Body();
        Scrolling(text.Object, horizontal: false);
        return text;
    }

    /// <summary>What is said beside the rest.</summary>
    public static Label Small(string key = "") => Text("small", key, 15, Palette.Muted);

    /// <summary>Stands where nothing else does, and says why.</summary>
    public static Label Notice(string key = "") => Text("notice", key, 22, Palette.Muted).Wrapped().Centered();

    public static Label Number() => Text("number", "", 22);

    public static Label Centered(this Label text)
    {
        text.Align = TextAlign.Center;
        return text;
    }

    /// <summary>It goes on in further lines instead of being cut.</summary>
    public static Label Wrapped(this Label text)
    {
        (text.Wraps, text.Truncates) = (true, false);
        return text;
    }

    /// <summary>For a sentence with a number whose digits roll when it changes.</summary>
    public static UITextEffect_Counter WithCounter(this Label text)
    {
        var old = new Label { FontSize = text.FontSize, Bold = text.Bold, Align = text.Align, Wraps = text.Wraps, Truncates = text.Truncates, CatchesPointer = false };
        var counter = new UITextEffect_Counter { Text = text, OldText = old, Enabled = false };
        text.Object.Add(counter);
        text.Object.Add(new SceneObject("old", active: false) { FillParent(), old });
        return counter;
    }

    static Label Text(string name, string key, float size, Color? color = null)
    {
        var text = new Label { FontSize = size, Bold = true, Color = color ?? Palette.Cream, Truncates = true, CatchesPointer = false };
        var o = new SceneObject(name) { text };
        if (key != "")
            o.Add(new LocalizedText { Key = key, Text = text });
        return text;
    }
}
