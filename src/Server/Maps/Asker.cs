using Mirevale.Server.House;

namespace Mirevale.Server.Maps;

/// <summary>For whom maps are listed: what he owns, in his language, with addresses that he can reach.</summary>
public sealed record Asker(int Player, string Language, string Address)
{
    public static Asker Of(HttpRequest call, Settings settings) => new(call.HttpContext.User.Player(), $"{call.Headers.AcceptLanguage}", settings.AddressFor(call));
}
