using Mirevale.Data.AssetRefs;
using Mirevale.Online.Connection;

namespace Mirevale.Core.Startup;

/// <summary>Asks the player to update. A version that may no longer be played leaves him no other choice, except on a friend's server: from there he can always go home.</summary>
static class NewVersionDialog
{
    /// <summary>Null for the latest version, and if the server doesn't say where to get it.</summary>
    public static MessageScreenData? CreateIfOutdated(MainGameConfig server, string ownVersion)
    {
        var own = System.Version.Parse(ownVersion);
        if (!System.Version.TryParse(server.LatestVersion, out System.Version? latest) || latest <= own || UpdateUrl(server) is not { } url)
            return null;
        var dialog = new MessageScreenData
        {
            Title = MFormat.Localize("NewVersionTitle"),
            Message = MFormat.Localize("NewVersionMessage", server.LatestVersion),
        };
        if (!System.Version.TryParse(server.MinAllowedVersion, out System.Version? oldest) || own >= oldest)
            dialog.Buttons.Add(new() { Text = MFormat.Localize("Later"), BackgroundColor = MAssets.GetColor("button_grey") });
        else if (!ServerChoice.IsOwn)
            dialog.Buttons.Add(new() { Text = MFormat.Localize("Account.Home"), BackgroundColor = MAssets.GetColor("button_grey"), OnClick = static () => ServerSwitcher.SwitchToOwnServer().Forget(), CloseOnClick = false });
        dialog.Buttons.Add(new()
        {
            Text = MFormat.Localize("Button.Update"),
            BackgroundColor = MAssets.GetColor("btn_green"),
            OnClick = () => Game.OpenURL(url),
            CloseOnClick = false,
        });
        return dialog;
    }

    static string? UpdateUrl(MainGameConfig server) => server.UpdateUrls.GetValueOrDefault(Utils.Platform) ?? server.UpdateUrls.GetValueOrDefault(Platforms.Unknown);
}
