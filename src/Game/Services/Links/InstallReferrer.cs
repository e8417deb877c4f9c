using Mirevale.Online.Connection;

namespace Mirevale.Services.Links;

/// <summary>Finds the code of the friend who has invited the player, and keeps it until it is asked for.</summary>
public static class InstallReferrer
{
    /// <summary>The preference that holds it.</summary>
    internal const string Key = "ReferrerParam";

    const string Path = "/referrer/check";
    const int TimeoutSeconds = 3;

    /// <summary>Empty if there is none.</summary>
    public static async Task<string> TryGetReferrerParam()
    {
        if (Prefs.Text(Key) is { Length: > 0 } known)
            return known;
        string code = ExtractCode(App.Clipboard);
        if (code == "" && Game.Config<ServerRemoteConfig>().ReferrerUrl is { } url)
            code = await FetchCode(url);
        if (code != "")
            SaveCode(code);
        return code;
    }

    public static void SaveCode(string code)
    {
        Prefs.Set(Key, code);
        Prefs.Save();
    }

    /// <summary>Whatever else is in the clipboard is nobody's business.</summary>
    static string ExtractCode(string clipboard)
    {
        string text = clipboard.ToUpperInvariant();
        string code = text.Replace(GameCommon.FullRefCodeParam, "");
        return text.StartsWith(GameCommon.FullRefCodeParam, StringComparison.Ordinal) && !code.Any(char.IsWhiteSpace) ? code : "";
    }

    /// <summary>Perhaps he has opened an invitation on this machine, in a browser.</summary>
    static async Task<string> FetchCode(string url) =>
        (await new SimpleApiNet(url, TimeoutSeconds).Post<ReferrerCheckResponse>(Path, new ReferrerCheckPayload())).Value?.ReferrerCode ?? "";

    sealed class ReferrerCheckResponse
    {
        public string? ReferrerCode;
    }
}
