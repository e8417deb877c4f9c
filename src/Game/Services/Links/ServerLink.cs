using System.Text.RegularExpressions;

namespace Mirevale.Services.Links;

/// <summary>A link to a player, map or invitation on a server. Starts with that server's address.</summary>
public sealed partial record ServerLink(string Server, string Kind, int Id)
{
    public const string Player = "player", Map = "map", Join = "join";

    /// <summary>Matches the part of a link after the server's address.</summary>
    [GeneratedRegex($"/({Player}|{Map}|{Join})/[^/]+/?$")]
    public static partial Regex PathPattern();

    /// <summary>Parses a link. Returns null if it's some other kind of link, and throws an exception if it's invalid.</summary>
    public static ServerLink? Parse(string text)
    {
        var address = new Uri(text);
        if (address.AbsolutePath.Trim('/').Split('/') is not [.. var basePath, var kind, var id] || kind is not (Player or Map or Join))
            return null;
        int number = checked((int)SharedUtils.DecodeBase36ToId(id));
        return number > 0 ? new(string.Join('/', [$"{address.Scheme}://{address.Authority}", .. basePath]), kind, number) : throw new FormatException("IDs start at 1.");
    }
}
