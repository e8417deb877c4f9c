using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.Profiles;
using Mirevale.Online.Reporting;
using Mirevale.Workshop.Community;

namespace Mirevale.Workshop.MapPage;

/// <summary>The page of a workshop map. Its main button buys, downloads or plays the map, whichever comes next.</summary>
public partial class PublishedMapScreen : UIContainer<PublishedMapScreenData>
{
    public MButton CloseButton, MainButton, RateButton, ShareButton, InfoButton, ReportButton;
    public DownloadProgressbar Progressbar;
    public Label NameText, DescriptionText, RatingText, RatingsText, StatsText, SizeText;
    public AccountPanelController Creator;
    public MapPictures Pictures;
    public MapComments Comments;
    public MapTagListDrawer TagsDrawer;
    public SceneObject RateHighlight;

    readonly CancellationTokenSource _closeCancellation = new();   // cancelled when the player leaves the page

    MapController Map => Data.Map;
    MetaModel Meta => Map.Model.Meta;

    /// <summary>The map's data from the server. Null until it has been loaded.</summary>
    MapDto? OnlineMap => Map.Model.PublishedData as MapDto;

    /// <summary>The copy of the map on this computer. Null if the player hasn't downloaded it.</summary>
    MapController? LocalMap => MapManager.inst.FindPlayableCopy(Meta);

    bool IsOwnMap => OnlineMap?.Creator?.Id == Network.ApiClient!.PlayerManager.Current!.Id;

    int Price => OnlineMap is { IsOwnedByCurrentPlayer: false, StoreItem: { } item } ? (int)item.Price : 0;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        MainButton.OnClickEvent += () => OnMainButtonClick().Forget();
        RateButton.OnClickEvent += AskForRating;
        InfoButton.OnClickEvent += () => ScreenManager.inst.Create(new MapInfoScreenData(Map));
        Comments.OnCommentAdded += () =>
        {
            OnlineMap!.Comments++;
            MapManager.inst.NotifyMapsChanged();
            DrawOnlineData();
        };
        ReportButton.OnClickEvent += () => ReportScreen.Open(ReportTargetType.Map, OnlineMap!.Id);
        ShareButton.OnClickEvent += () => SocialsManager.Inst.ShareMap(OnlineMap!);
    }

    public override void OnShow()
    {
        Draw();
        Pictures.Show(Map, Map == LocalMap).Forget();
        this.Observe(InternetChecker.Inst.IsConnected, (_, _) => LoadOnlineData().Forget());
    }

    public override void OnHide() => _closeCancellation.Cancel();

    /// <summary>Downloads the map. Completes when the map is on this computer or the download has failed.</summary>
    public async Task Download()
    {
        if (OnlineMap is not { } online || !Network.MakeSureIsLogged(new(MFormat.FeatureName("DownloadMaps"))))
            return;
        ShowLoading(true);
        MapController? map = await MapManager.inst.DownloadOnlineMap(online, ShowProgress, _closeCancellation.Token);
        if (!this.Exists())
            return;
        ShowLoading(false);
        if (map == null)
        {
            if (!_closeCancellation.IsCancellationRequested && Network.ApiClient!.IsLoggedIn.Value)   // players who left the page or were signed out already know why
                MessageScreen.Error(GameError.FailedToDownloadMap);
            return;
        }
        Data.Map = map;
        Draw();
        _ = MainButton.Object.PunchScale(new(0.06f), 0.3f).InRealTime();
    }

    async Task OnMainButtonClick()
    {
        if (LocalMap is { } localMap)
            Play(localMap.Model.Meta);
        else if (Price == 0 || await Buy())
            await Download();
    }

    void Play(MetaModel map)
    {
        Hide();
        Game.LoadAndPlayCustomMap(new() { FileId = map.FileId, OnlineId = Meta.OnlineId, IsImported = map.IsImported, OnlineMapDto = OnlineMap }).Forget();
    }

    async Task<bool> Buy()
    {
        MapDto map = OnlineMap!;
        BuyResponse response = await EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, Price), new()
        {
            ServerSide = new() { SpendType = TryBuyArgs.ServerSidePurchase.Map, SpendId = $"{map.StoreItem!.StoreItemId}" },
            ConfirmDialogText = MFormat.Localize("MapScreen.Buy", RichText.Escape(map.Name ?? ""), MFormat.CurrencyStr(new(CurrencyType.Coins, Price))),
            GiveItem = () => (map.IsOwnedByCurrentPlayer, map.Downloads) = (true, map.Downloads + 1),   // mark the map as owned now; if the download fails, the player can try again later
        });
        return response.Result == BuyResult.Success;
    }

    void ShowLoading(bool isLoading)
    {
        Progressbar.Enable(isLoading);
        DrawMainButton();
        MainButton.EnableRootGO(!isLoading);
    }

    void ShowProgress(long received, long total)
    {
        if (total == 0)
            Progressbar.Set(0, "", "");
        else
            Progressbar.Set((float)received / total, $"{100 * received / total}%", $"{MFormat.FileSize(received)} / {MFormat.FileSize(total)}");
    }

    /// <summary>Loads the workshop data of a map the player downloaded earlier. Compares file IDs, because another server may use the same map ID for a different map.</summary>
    async Task LoadOnlineData()
    {
        if (OnlineMap != null || !InternetChecker.Inst.IsConnected.Value)
            return;
        Response<GetMapsDataResponse> response = await Network.ApiClient!.GetMapsData(new() { MapIds = [Meta.OnlineId] }, new() { ShouldNotifyPlayer = false });
        if (!this.Exists() || response.Value?.Maps?.Find(map => map.FileId == Meta.FileId) is not { } online)
            return;
        Map.Model.PublishedData = online;
        Draw();
    }
}
