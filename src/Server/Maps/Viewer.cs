using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>The player a response is for, with the language for its texts and the base URL for its links.</summary>
public sealed record Viewer(int Player, string Language, string BaseUrl)
{
    public static Viewer From(HttpRequest request, Settings settings) => new(request.HttpContext.User.GetPlayerId(), $"{request.Headers.AcceptLanguage}", settings.GetBaseUrl(request));
}
