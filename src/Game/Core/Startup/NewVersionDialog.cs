using Mirevale.Data.AssetRefs;
using Mirevale.Online.Connection;

namespace Mirevale.Core.Startup;

/// <summary>Asks the player to update the game, and says who offers the new version, because any server can do that. If their version is too old to play, the dialog can't be closed, but players on a friend's server can switch back to their own.</summary>
static class NewVersionDialog
{
    /// <summary>Creates the dialog, or returns null if this is the latest version or the server has no download link for a newer one.</summary>
    public static MessageScreenData? CreateIfOutdated(MainGameConfig config, string currentVersion)
    {
        var current = System.Version.Parse(currentVersion);
        if (!System.Version.TryParse(config.LatestVersion, out System.Version? latest) || latest <= current || GetUpdateUrl(config) is not { } url)
            return null;
        var dialog = new MessageScreenData
        {
            Title = MFormat.Localize("NewVersionTitle"),
            Message = MFormat.Localize("NewVersionMessage", config.LatestVersion, ServerChoice.Title),
        };
        if (!System.Version.TryParse(config.MinAllowedVersion, out System.Version? minAllowed) || current >= minAllowed)
            dialog.Buttons.Add(new() { Text = MFormat.Localize("Later"), BackgroundColor = MAssets.GetColor("button_grey") });
        else if (!ServerChoice.IsOwnServer)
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

    static string? GetUpdateUrl(MainGameConfig config) => config.UpdateUrls.GetValueOrDefault(Utils.Platform) ?? config.UpdateUrls.GetValueOrDefault(Platforms.Unknown);
}
