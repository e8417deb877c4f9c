using System.Globalization;

namespace Mirevale.Editor.Properties;

/// <summary>Numbers as a player types them, with a point or a comma, and as his language writes them.</summary>
static class NumberText
{
    public static string Format(float value) => MFormat.FormatNumber($"{value:0.###}");

    /// <summary>What was typed in place of a number. Who typed none, or only looked at it as it is written, leaves it as it is.</summary>
    public static float Parse(string text, float fallback) =>
        text != Format(fallback) && float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : fallback;
}
