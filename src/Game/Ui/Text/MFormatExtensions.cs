namespace Mirevale.Ui.Text;

public static class MFormatExtensions
{
    /// <summary>Texts hold their line breaks as the two characters "\n".</summary>
    public static string FixNewLine(this string str) => str.Contains('\\') ? str.Replace("\\n", "\n") : str;
}
