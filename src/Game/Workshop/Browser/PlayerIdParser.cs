namespace Mirevale.Workshop.Browser;

public static class PlayerIdParser
{
    /// <summary>Parses an ID as shown on profiles, e.g. "#1K7", or a plain number. Returns null if the text is neither.</summary>
    public static int? Read(string text)
    {
        string digits = text.Trim().TrimStart('#');
        if (digits.Length == text.Trim().Length && digits.All(char.IsAsciiDigit))
            return int.TryParse(digits, out int number) && number > 0 ? number : null;
        try
        {
            return SharedUtils.DecodeBase36ToId(digits) is > 0 and <= int.MaxValue and var id ? (int)id : null;
        }
        catch (Exception e) when (e is ArgumentException or OverflowException)
        {
            return null;
        }
    }
}
