using Mirevale.Online.Connection;

namespace Mirevale.Services.Links;

/// <summary>Finds the code of the friend who invited the player and saves it until it's needed.</summary>
public static class InstallReferrer
{
    internal const string Key = "ReferrerParam";

    const string Path = "/referrer/check";
    const int TimeoutSeconds = 3;

    /// <summary>Returns the saved code, or one from the clipboard or the referral service. Returns an empty string if there is none.</summary>
    public static async Task<string> TryGetReferrerParam()
    {
        if (Prefs.Text(Key) is { Length: > 0 } savedCode)
            return savedCode;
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

    /// <summary>Returns the code from the clipboard, or an empty string if it contains anything else.</summary>
    static string ExtractCode(string clipboard)
    {
        string text = clipboard.ToUpperInvariant();
        string code = text.Replace(GameCommon.FullRefCodeParam, "");
        return text.StartsWith(GameCommon.FullRefCodeParam, StringComparison.Ordinal) && !code.Any(char.IsWhiteSpace) ? code : "";
    }

    /// <summary>Asks a service whether an invitation link was opened in a browser on this computer.</summary>
    static async Task<string> FetchCode(string url) =>
        (await new SimpleApiNet(url, TimeoutSeconds).Post<ReferrerCheckResponse>(Path, new ReferrerCheckPayload())).Value?.ReferrerCode ?? "";

    sealed class ReferrerCheckResponse
    {
        public string? ReferrerCode;
    }
}
