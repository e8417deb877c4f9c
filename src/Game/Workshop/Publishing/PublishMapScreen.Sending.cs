using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Workshop.MapPage;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Workshop.Publishing;

/// <summary>The way to the server, and what it says.</summary>
public partial class PublishMapScreen
{
    void Publish()
    {
        if (_errors.Count > 0)
            UpdateError();
        else if (!Map.HasName)
            MapTexts.AskForName(Map, () =>
            {
                Note();
                Preview.Draw(Map);
                MapManager.inst.NotifyMapsChanged();
                MakeSure();
            });
        else
            MakeSure();
    }

    void MakeSure() => MessageScreen.YesNo(MFormat.Localize("Publishing"), MFormat.Localize("AreYouSurePublish", RichText.Escape(Meta.Name ?? "")), isSure =>
    {
        if (isSure)
            TryPublish().Forget();
    });

    async Task TryPublish()
    {
        Response<PublishMapResponse> answer;
        using (OverlayUI.inst.ShowBusy("OverlayText.PublishingMap"))
            answer = await MapManager.inst.PublishMap(Map, new());
        if (answer.Value is not { Success: true, MapMetadata: { } published })
        {
            Explain(answer.Value);
            return;
        }
        using (OverlayUI.inst.ShowBusy("OverlayText.PublishingMap.Success"))
            await After.RealSeconds(1);
        _didPublish = true;
        await OpenPage(published);
    }

    /// <param name="refusal">Null if no answer came.</param>
    void Explain(PublishMapResponse? refusal)
    {
        if (!Network.ApiClient!.IsLoggedIn.Value)
            return;   // he reads why
        if (refusal?.Type == Outcome.MapWithThisIdAlreadyExists)
            OfferWhatIsThere(refusal.MapMetadata);
        else
            MessageScreen.Warning(MFormat.Localize("Message.MapUploadFailed"), MFormat.Localize(refusal is null or { Success: true } ? "PublishMap.NoAnswer" : $"PublishMap.Refused.{refusal.Type}"));
    }

    /// <summary>A published map never changes, but its copy is another map.</summary>
    /// <param name="published">Null if nobody can see it any more.</param>
    void OfferWhatIsThere(MapDto? published)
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
    static IEnumerable<string> Refusals => Enum.GetNames<Outcome>().Except([nameof(Outcome.Success), nameof(Outcome.MapWithThisIdAlreadyExists)]);
}
