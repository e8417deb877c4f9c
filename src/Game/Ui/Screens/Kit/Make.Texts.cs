namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    /// <summary>Of a screen: one line, cut if it is too long.</summary>
    public static Label Title(string key = "") => Text("title", key, 30);

    /// <summary>Of a card or a part of a screen.</summary>
    public static Label Heading(string key = "") => Text("heading", key, 24);

    /// <summary>The name of a row, as large as the text of a button.</summary>
    public static Label Line(string key = "") => Text("line", key, 22);

    /// <summary>As many lines as it needs.</summary>
    public static Label Body(string key = "") => Text("body", key, 18, wraps: true);

    /// <summary>What is said beside the rest.</summary>
    public static Label Small(string key = "") => Text("small", key, 15, Paint.Quiet);

    public static Label Number() => Text("number", "", 22);

    public static Label Centered(this Label text)
    {
        text.Align = TextAlign.Center;
        return text;
    }

    static Label Text(string name, string key, float size, Color? color = null, bool wraps = false)
    {
        var text = new Label { FontSize = size, Bold = true, Color = color ?? Paint.Cream, Wraps = wraps, Shortens = !wraps, CatchesPointer = false };
        var o = new SceneObject(name) { text };
        if (key != "")
            o.Add(new LocalizedText { Key = key, Text = text });
        return text;
    }
}
