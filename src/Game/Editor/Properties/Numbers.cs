using System.Globalization;

namespace Mirevale.Editor.Properties;

/// <summary>Numbers as a player types them: "2,5" is "2.5" in every language.</summary>
static class Numbers
{
    public static string Write(float value) => value.ToString("0.###", CultureInfo.InvariantCulture);

    /// <summary>Null for anything else.</summary>
    public static float? Read(string text) => float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : null;
}
