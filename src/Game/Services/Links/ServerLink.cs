using System.Text.RegularExpressions;

namespace Mirevale.Services.Links;

/// <summary>Leads to a player, a map or an invitation, and begins with the address of the server that knows them.</summary>
public sealed partial record ServerLink(string Server, string Kind, int Id)
{
    public const string Player = "player", Map = "map", Join = "join";

    /// <summary>What follows the address of the server.</summary>
    [GeneratedRegex($"/({Player}|{Map}|{Join})/[^/]+/?$")]
    public static partial Regex PathPattern();

    /// <summary>Null for any other address. Fails for what is none, and for an id that can't be.</summary>
    public static ServerLink? Parse(string text)
    {
        var address = new Uri(text);
        if (address.AbsolutePath.Trim('/').Split('/') is not [.. var before, var kind, var id] || kind is not (Player or Map or Join))
            return null;
        int number = checked((int)SharedUtils.DecodeBase36ToId(id));
        return number > 0 ? new(string.Join('/', [$"{address.Scheme}://{address.Authority}", .. before]), kind, number) : throw new FormatException("There is no id 0.");
    }
}
