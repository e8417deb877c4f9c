using Mirevale.Online.Reach;

namespace Mirevale.Services.Links;

/// <summary>Finds the code of the friend who has invited the player, and keeps it until it is asked for.</summary>
public static class InstallReferrer
{
    /// <summary>The preference that holds it.</summary>
    internal const string Key = "ReferrerParam";

    const string Path = "/referrer/check";
    const int Patience = 3;

    /// <summary>Empty if there is none.</summary>
    public static async Task<string> TryGetReferrerParam()
    {
        if (Prefs.Text(Key) is { Length: > 0 } known)
            return known;
        string code = FindIn(App.Clipboard);
        if (code == "" && Game.Config<ServerRemoteConfig>().ReferrerUrl is { } url)
            code = await Recognise(url);
        if (code != "")
            Keep(code);
        return code;
    }

    public static void Keep(string code)
    {
        Prefs.Set(Key, code);
        Prefs.Save();
    }

    /// <summary>Whatever else is in the clipboard is nobody's business.</summary>
    static string FindIn(string clipboard)
    {
        string text = clipboard.ToUpperInvariant();
        string code = text.Replace(GameCommon.FullRefCodeParam, "");
        return text.StartsWith(GameCommon.FullRefCodeParam, StringComparison.Ordinal) && !code.Any(char.IsWhiteSpace) ? code : "";
    }

    /// <summary>Perhaps he has opened an invitation on this machine, in a browser.</summary>
    static async Task<string> Recognise(string url) =>
        (await new SimpleApiNet(url, Patience).Post<ReferrerCheckAnswer>(Path, new ReferrerCheckPayload())).Value?.ReferrerCode ?? "";

    sealed class ReferrerCheckAnswer
    {
        public string? ReferrerCode;
    }
}
