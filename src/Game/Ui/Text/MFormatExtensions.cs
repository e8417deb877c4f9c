namespace Mirevale.Ui.Text;

public static class MFormatExtensions
{
    /// <summary>Turns each "\n" in a localised string into a real line break.</summary>
    public static string FixNewLine(this string str) => str.Contains('\\') ? str.Replace("\\n", "\n") : str;
}
