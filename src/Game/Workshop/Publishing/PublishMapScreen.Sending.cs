using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Workshop.MapPage;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Workshop.Publishing;

/// <summary>Uploads the map and handles the server's response.</summary>
public partial class PublishMapScreen
{
    void Publish()
    {
        if (_errors.Count > 0)
            UpdateError();
        else if (!Map.HasCustomName)
            MapTextDialogs.AskForName(Map, () =>
            {
                SaveChanges();
                Preview.Draw(Map);
                MapManager.inst.NotifyMapsChanged();
                ConfirmPublishing();
            });
        else
            ConfirmPublishing();
    }

    void ConfirmPublishing() => MessageScreen.YesNo(MFormat.Localize("Publishing"), MFormat.Localize(ServerChoice.IsOwnServer ? "AreYouSurePublish.Alone" : "AreYouSurePublish", RichText.Escape(Meta.Name ?? "")), isConfirmed =>
    {
        if (isConfirmed)
            TryPublish().Forget();
    });

    async Task TryPublish()
    {
        Response<PublishMapResponse> response;
        using (OverlayUI.inst.ShowBusy("OverlayText.PublishingMap"))
            response = await MapManager.inst.PublishMap(Map, new());
        if (response.Value is not { Success: true, MapMetadata: { } published })
        {
            ShowRefusal(response.Value);
            return;
        }
        using (OverlayUI.inst.ShowBusy("OverlayText.PublishingMap.Success"))
            await After.RealSeconds(1);
        _didPublish = true;
        await OpenPage(published);
    }

    /// <param name="refusal">The server's response, or null if there was none.</param>
    void ShowRefusal(PublishMapResponse? refusal)
    {
        if (!Network.ApiClient!.IsLoggedIn.Value)
            return;   // the player has already been told why
        if (refusal?.Type == Outcome.MapWithThisIdAlreadyExists)
            OfferCopy(refusal.MapMetadata);
        else
            MessageScreen.Warning(MFormat.Localize("Message.MapUploadFailed"), MFormat.Localize(refusal is null or { Success: true } ? "PublishMap.NoAnswer" : $"PublishMap.Refused.{refusal.Type}"));
    }

    /// <summary>Offers to publish a copy, because a published map can't be changed.</summary>
    /// <param name="published">The published map, or null if it's no longer available.</param>
    void OfferCopy(MapDto? published)
    {
        var dialog = new MessageScreenData { Title = MFormat.Localize("PublishMap.IsThere"), Message = MFormat.Localize("PublishMap.IsThere.Message"), ShowCloseButton = true };
        if (published != null)
            dialog.Buttons.Add(new() { Text = MFormat.Localize("PublishMap.ItsPage"), BackgroundColor = Palette.Grey, OnClick = () => OpenPage(published).Forget() });
        dialog.Buttons.Add(new() { Text = MFormat.Localize("PublishMap.Copy"), BackgroundColor = Palette.Mint, OnClick = () => PublishCopy().Forget() });
        ScreenManager.inst.Create(dialog);
    }

    async Task OpenPage(MapDto published)
    {
        Hide();
        ScreenManager.inst.HideAllCurrent<MapScreen>();
        await MapManager.inst.TryFetchAndOpenOnlineMap(published.Id);
    }

    async Task PublishCopy()
    {
        MapController copy = await MapManager.inst.CreateNamedCopy(Map);
        Hide();
        FlowManager.ShowMap(copy);
        ScreenManager.inst.Create(new PublishMapScreenData(copy));
    }

    [GeneratedTextKeys("PublishMap.Refused.")]
    static IEnumerable<string> RefusalReasons => Enum.GetNames<Outcome>().Except([nameof(Outcome.Success), nameof(Outcome.MapWithThisIdAlreadyExists)]);
}
