using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Parses tags in text: &lt;color=#RRGGBB&gt;, &lt;size=110%&gt; and &lt;b&gt;, each up to its end tag, and &lt;sprite name="Coins"&gt;. All others are shown as plain text.
/// </summary>
public static partial class RichText
{
    /// <summary>The prefix for icon names: either a folder, such as "Icons/", or a sheet, such as "Icons#".</summary>
    public static string IconPath = "";

    /// <summary>Keeps text written by someone else from being read as tags, by adding an invisible joiner after each opening bracket.</summary>
    public static string Escape(string text) => text.Replace("<", "<\u2060");

    /// <summary>Returns the length of the text without tags. If it contains no icons, this is the index the next glyph would have.</summary>
    public static int Length(string text) => Parse(text, false).Plain.Length;

    internal const char IconPlaceholder = '\uFFFC';

    readonly record struct OpenTag(string Name, string Value);

    [GeneratedRegex("""<(?:(?<name>color)=(?<value>#(?:[0-9A-Fa-f]{6}|[0-9A-Fa-f]{8}))|(?<name>size)=(?<value>\d{1,3})%|(?<name>b)|(?<name>sprite) name="(?<value>[^"<>]+)"|/(?<end>color|size|b))>""", RegexOptions.ExplicitCapture)]
    private static partial Regex Tags();

    /// <summary>Returns the text without tags, with a placeholder for each icon, and its styles in order.</summary>
    internal static (string Plain, TextStyle[] Styles) Parse(string text, bool bold)
    {
        var style = new TextStyle(0, bold);
        if (!text.Contains('<'))
            return (text, [style]);

        var plain = new StringBuilder(text.Length);
        var styles = new List<TextStyle> { style };
        var openTags = new List<OpenTag>();
        int consumedLength = 0;
        foreach (Match tag in Tags().Matches(text))
        {
            string name = tag.Groups["name"].Value, end = tag.Groups["end"].Value;
            int openIndex = openTags.FindLastIndex(o => o.Name == end);
            if (name == "" && openIndex < 0)
                continue;
            plain.Append(text, consumedLength, tag.Index - consumedLength);
            consumedLength = tag.Index + tag.Length;
            if (name == "")
                openTags.RemoveAt(openIndex);
            else if (name != "sprite")
                openTags.Add(new(name, tag.Groups["value"].Value));
            else if (Assets.Get<Sprite>(IconPath + tag.Groups["value"].Value) is { } icon)
            {
                styles.Add(CreateStyle(openTags, plain.Length, bold) with { Icon = icon });
                plain.Append(IconPlaceholder);
            }
            styles.Add(CreateStyle(openTags, plain.Length, bold));
        }
        return (plain.Append(text, consumedLength, text.Length - consumedLength).ToString(), [.. styles]);
    }

    static TextStyle CreateStyle(List<OpenTag> openTags, int start, bool bold)
    {
        var style = new TextStyle(start, bold);
        foreach ((string name, string value) in openTags)
            style = name switch
            {
                "color" => style with { Color = Color.Parse(value) },
                "size" => style with { Size = int.Parse(value, CultureInfo.InvariantCulture) / 100f },
                _ => style with { Bold = true },
            };
        return style;
    }

    [AtStart]
    static void Begin() => IconPath = "";
}
