using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Online.Connection;
using Mirevale.Online.Reporting;
using Mirevale.Workshop.Community;

namespace Mirevale.Workshop.MapPage;

/// <summary>The page of a map from the workshop. Its one yellow button buys, downloads and plays the map, whatever comes next.</summary>
public partial class PublishedMapScreen : UIContainer<PublishedMapScreenData>
{
    public MButton CloseButton, MainButton, RateButton, ShareButton, InfoButton, ReportButton;
    public DownloadProgressbar Progressbar;
    public Label NameText, DescriptionText, RatingText, RatingsText, StatsText, SizeText;
    public AccountPanelController Creator;
    public MapPictures Pictures;
    public MapComments Comments;
    public MapTagListDrawer TagsDrawer;
    public SceneObject RateRim;

    readonly CancellationTokenSource _left = new();

    MapController Map => Data.Map;
    MetaModel Meta => Map.Model.Meta;

    /// <summary>Null while no server has told of it.</summary>
    MapDto? Online => Map.Model.PublishedData as MapDto;

    /// <summary>What is played. Null while it is only in the workshop.</summary>
    MapController? Here => MapManager.inst.FindPublished(Meta);

    bool IsOwn => Online?.Creator?.Id == Network.ApiClient!.PlayerManager.Current!.Id;

    int Price => Online is { IsOwnedByCurrentPlayer: false, StoreItem: { } item } ? (int)item.Price : 0;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        MainButton.OnClickEvent += () => GoOn().Forget();
        RateButton.OnClickEvent += AskForStars;
        InfoButton.OnClickEvent += () => ScreenManager.inst.Create(new MapInfoScreenData(Map));
        Comments.OnCommentAdded += () =>
        {
            Online!.Comments++;
            MapManager.inst.NotifyMapsChanged();
            DrawOnline();
        };
        ReportButton.OnClickEvent += () => ReportScreen.Open(ReportTargetType.Map, Online!.Id);
        ShareButton.OnClickEvent += () => SocialsManager.Inst.ShareMap(Online!);
    }

    public override void OnShow()
    {
        Draw();
        Pictures.Show(Map, Map == Here).Forget();
        this.Observe(InternetChecker.Inst.IsConnected, (_, _) => LearnMore().Forget());
    }

    public override void OnHide() => _left.Cancel();

    /// <summary>Ends when the map is on this device, or can't be had.</summary>
    public async Task Download()
    {
        if (Online is not { } online || !Network.MakeSureIsLogged(new(MFormat.FeatureName("DownloadMaps"))))
            return;
        ShowLoading(true);
        MapController? map = await MapManager.inst.DownloadOnlineMap(online, ShowProgress, _left.Token);
        if (!this.Exists())
            return;
        ShowLoading(false);
        if (map == null)
        {
            if (!_left.IsCancellationRequested && Network.ApiClient!.IsLoggedIn.Value)   // else he reads why
                MessageScreen.Error(GameError.FailedToDownloadMap);
            return;
        }
        Data.Map = map;
        Draw();
        _ = MainButton.Object.PunchScale(new(0.06f), 0.3f).InRealTime();
    }

    async Task GoOn()
    {
        if (Here is { } here)
            Play(here.Model.Meta);
        else if (Price == 0 || await Buy())
            await Download();
    }

    void Play(MetaModel map)
    {
        Hide();
        Game.LoadAndPlayCustomMap(new() { FileId = map.FileId, OnlineId = Meta.OnlineId, IsImported = map.IsImported, OnlineMapDto = Online }).Forget();
    }

    async Task<bool> Buy()
    {
        MapDto map = Online!;
        BuyResponse answer = await EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, Price), new()
        {
            ServerSide = new() { SpendType = TryBuyArgs.ServerSidePurchase.Map, SpendId = $"{map.StoreItem!.StoreItemId}" },
            ConfirmDialogText = MFormat.Localize("MapScreen.Buy", RichText.Escape(map.Name ?? ""), MFormat.CurrencyStr(new(CurrencyType.Coins, Price))),
            Give = () => (map.IsOwnedByCurrentPlayer, map.Downloads) = (true, map.Downloads + 1),   // the download follows, if not now then later
        });
        return answer.Result == BuyResult.Success;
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

    /// <summary>A map that was downloaded before knows only its number, which another server may have given to another map.</summary>
    async Task LearnMore()
    {
        if (Online != null || !InternetChecker.Inst.IsConnected.Value)
            return;
        Response<GetMapsDataResponse> answer = await Network.ApiClient!.GetMapsData(new() { MapIds = [Meta.OnlineId] }, new() { ShouldNotifyPlayer = false });
        if (!this.Exists() || answer.Value?.Maps?.Find(map => map.FileId == Meta.FileId) is not { } online)
            return;
        Map.Model.PublishedData = online;
        Draw();
    }
}
