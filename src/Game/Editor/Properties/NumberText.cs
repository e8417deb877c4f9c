using System.Globalization;

namespace Mirevale.Editor.Properties;

/// <summary>Formats numbers for the player's language. Also parses typed numbers, with either a decimal point or a comma.</summary>
static class NumberText
{
    public static string Format(float value) => MFormat.FormatNumber($"{value:0.###}");

    /// <summary>Returns the number the player has typed, or the fallback if the text isn't a number. Also returns the fallback if the text is unchanged, because the text may be rounded.</summary>
    public static float Parse(string text, float fallback) =>
        text != Format(fallback) && float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : fallback;
}
