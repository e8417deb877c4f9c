using System.Globalization;

namespace Mirevale.Editor.Properties;

/// <summary>Formats numbers for the player's language, and reads those the player types, with a decimal point or a comma.</summary>
static class NumberText
{
    public static string Format(float value) => MFormat.FormatNumber($"{value:0.###}");

    /// <summary>Returns the number the player typed. Keeps the old one if the text isn't a number or hasn't changed, because the text may show fewer decimal places.</summary>
    public static float Parse(string text, float fallback) =>
        text != Format(fallback) && float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : fallback;
}
