using System.Globalization;

namespace Mirevale.Editor.Properties;

/// <summary>Numbers as a player types them, with a point or a comma, and as his language writes them.</summary>
static class Numbers
{
    public static string Write(float value) => MFormat.Plain($"{value:0.###}");

    /// <summary>What was typed in place of a number. Who typed none, or only looked at it as it is written, leaves it as it is.</summary>
    public static float Read(string text, float old) =>
        text != Write(old) && float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : old;
}
