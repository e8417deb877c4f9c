using Mirevale.Data.Look;

namespace Mirevale.Core.Startup;

/// <summary>Asks the player to update. A version that may no longer be played leaves him no other choice.</summary>
static class NewVersionDialog
{
    /// <summary>Null for the latest version.</summary>
    public static MessageScreenData? For(MainGameConfig server, string ownVersion)
    {
        var own = System.Version.Parse(ownVersion);
        if (System.Version.Parse(server.LatestVersion) <= own)
            return null;
        var dialog = new MessageScreenData
        {
            Title = MFormat.Localize("NewVersionTitle"),
            Message = MFormat.Localize("NewVersionMessage", server.LatestVersion),
        };
        if (own >= System.Version.Parse(server.MinAllowedVersion))
            dialog.Buttons.Add(new() { Text = MFormat.Localize("Later"), BackgroundColor = MAssets.GetColor("button_grey") });
        dialog.Buttons.Add(new()
        {
            Text = MFormat.Localize("Button.Update"),
            BackgroundColor = MAssets.GetColor("btn_green"),
            OnClick = () => Game.OpenURL(UpdateUrl(server)),
            CloseOnClick = false,
        });
        return dialog;
    }

    static string UpdateUrl(MainGameConfig server) =>
        server.UpdateUrls.GetValueOrDefault(Utils.Platform) ?? server.UpdateUrls.GetValueOrDefault(Platforms.Unknown) ?? Game.Endpoint.WebsiteUrl!;
}
