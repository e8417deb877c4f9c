using System.Globalization;

namespace Mirevale.Editor.Properties;

/// <summary>Numbers as a player types them: "2,5" is "2.5" in every language.</summary>
static class Numbers
{
    public static string Write(float value) => value.ToString("0.###", CultureInfo.InvariantCulture);

    /// <summary>What was typed in place of a number. Who typed none, or only looked at it as it is written, leaves it as it is.</summary>
    public static float Read(string text, float old) =>
        text != Write(old) && float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : old;
}
