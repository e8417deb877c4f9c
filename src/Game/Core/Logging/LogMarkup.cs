namespace Mirevale.Core.Logging;

static class LogMarkup
{
    public static string Colored(this string text, Color color) => $"<color={color with { A = 1 }}>{text}</color>";
}
