using System.Globalization;

namespace Tolvar.Shared;

/// <summary>Formats public IDs, links and numbers.</summary>
public static class SharedUtils
{
    const string Base36Chars = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Encodes an ID in base 36. Returns an empty string unless the ID is positive.</summary>
    public static string EncodeIdToBase36(long id)
    {
        string text = "";
        for (; id > 0; id /= 36)
            text = Base36Chars[(int)(id % 36)] + text;
        return text;
    }

    public static long DecodeBase36ToId(string text)
    {
        long id = 0;
        foreach (char character in text.ToUpperInvariant())
        {
            int digit = Base36Chars.IndexOf(character);
            if (digit < 0)
                throw new ArgumentException($"Invalid character '{character}' in Base36 string.");
            id = checked(id * 36 + digit);
        }
        return id;
    }

    public static string FormatMapId(int mapId) => EncodeIdToBase36(mapId);

    /// <param name="server">The server's address. IDs are only valid on the server that issued them.</param>
    public static string GetMapUrl(string server, int mapId) => $"{server}/map/{FormatMapId(mapId)}";

    public static string GetInviteLink(string server, int playerId) => $"{server}/join/{EncodeIdToBase36(playerId)}";

    public static string GetPlayerLink(string server, int playerId) => $"{server}/player/{EncodeIdToBase36(playerId)}";

    public static DateTime GetStartOfWeek(DateTime date, DayOfWeek startOfWeek) =>
        date.Date.AddDays(-((date.DayOfWeek - startOfWeek + 7) % 7));

    /// <summary>Formats 1234567 as 1,234,567.</summary>
    public static string FormatNumber(long number) => number.ToString("N0", CultureInfo.InvariantCulture);
}
