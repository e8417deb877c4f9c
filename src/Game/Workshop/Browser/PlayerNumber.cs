namespace Mirevale.Workshop.Browser;

/// <summary>A player's number as somebody types it.</summary>
public static class PlayerNumber
{
    /// <summary>Profiles show it with # and letters, as "#1K7"; without them it is a plain number. Null for what is none.</summary>
    public static int? Read(string text)
    {
        string digits = text.Trim().TrimStart('#');
        if (digits.Length == text.Trim().Length && digits.All(char.IsAsciiDigit))
            return int.TryParse(digits, out int plain) && plain > 0 ? plain : null;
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
