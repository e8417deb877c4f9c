using Mirevale.Server.House;

namespace Mirevale.Server.Maps;

/// <summary>For whom maps are listed: what he owns, in his language, with addresses that he can reach.</summary>
public sealed record Viewer(int Player, string Language, string BaseUrl)
{
    public static Viewer From(HttpRequest request, Settings settings) => new(request.HttpContext.User.GetPlayerId(), $"{request.Headers.AcceptLanguage}", settings.GetBaseUrl(request));
}
