using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.Profiles;
using Mirevale.Workshop.Community;

namespace Mirevale.Workshop.MapPage;

/// <summary>Lays out the page and updates what it shows.</summary>
public partial class PublishedMapScreen
{
    void Draw()
    {
        IMap map = OnlineMap ?? (IMap)Map.Model;
        NameText.Text = RichText.Escape(map.Name ?? "");
        DescriptionText.Text = RichText.Escape(map.Description ?? "");
        TagsDrawer.Draw(map.Tags);
        DrawMainButton();
        DrawOnlineData();
    }

    void DrawMainButton()
    {
        bool isLocal = LocalMap != null, isForSale = !isLocal && Price > 0;
        MainButton.SetInteractiable(isLocal || OnlineMap != null);
        MainButton.Text!.Text = isForSale ? MFormat.CurrencyStr(new(CurrencyType.Coins, Price)) : MFormat.Localize(isLocal ? "MapScreen.Play" : "MapScreen.Download");
        MainButton.SetIcon(isForSale ? null : Assets.Get<Sprite>(isLocal ? "UI/icons#play" : "UI/icons#download"));
        SizeText.Object.Active = !isLocal;
        SizeText.Text = MFormat.FileSize(Map.Model.FileSize);
    }

    /// <summary>Updates everything that needs a server. Sharing and reporting are hidden on the player's own server, because nobody else uses it.</summary>
    void DrawOnlineData()
    {
        Creator.Container.Button.EnableRootGO(OnlineMap != null);
        StatsText.Object.Active = OnlineMap != null;
        RateButton.EnableRootGO(OnlineMap != null && !IsOwnMap);
        ShareButton.EnableRootGO(OnlineMap != null && !ServerChoice.IsOwnServer);
        ReportButton.EnableRootGO(OnlineMap != null && !ServerChoice.IsOwnServer && !IsOwnMap);
        if (OnlineMap is not { } map)
            return;
        Comments.Show(Map);
        var creator = new PlayerProperty();
        creator.SetPlayer(map.Creator ?? new());
        Creator.Init(creator);
        RatingText.Text = MFormat.Rating(map);
        RatingsText.Text = map.RatingByCurrentPlayer > 0 ? MFormat.Localize("YouRatedThisMap", MFormat.StarRating(map.RatingByCurrentPlayer)) : MFormat.Ratings(map.Ratings);
        StatsText.Text = $"{MFormat.TextIconStr(TextIcon.Play)} {MFormat.CompactNumber(map.Downloads)}  {MFormat.TextIconStr(TextIcon.Comment)} {MFormat.CompactNumber(map.Comments)}";
        RateButton.SetInteractiable(map.RatingByCurrentPlayer == 0);
        RateHighlight.Active = map.RatingByCurrentPlayer == 0 && Game.Data.Content.MapsWon.Contains(map.FileId);
    }

    [Screen(typeof(PublishedMapScreenData))]
    static SceneObject BuildScreen()
    {
        const float aboutWidth = 512, aboutHeight = 520, mainHeight = 96;
        ProfileIconController icon = ProfileIconController.Build(68);
        ProfileNameController name = ProfileNameController.Build(24);
        var screen = new PublishedMapScreen
        {
            HidesAdBanner = true,
            TagsDrawer = MapTagListDrawer.Build(), Pictures = MapPictures.Build(), Progressbar = DownloadProgressbar.Build(), RateHighlight = CreateHighlight(),
            RatingText = UiKit.Number(), RatingsText = UiKit.Caption(), StatsText = UiKit.Caption(), SizeText = UiKit.Line(),
        };
        (screen.RatingText.FontSize, screen.StatsText.FontSize) = (32, 18);
        screen.RatingText.Truncates = screen.RatingsText.Truncates = false;   // shortens long player names instead
        SceneObject rating = UiKit.Column(UiKit.CenteredRow(UiKit.Picture("UI/star#gold", 36), screen.RatingText), screen.RatingsText.Centered());
        screen.Creator = AccountPanelController.Build(UiKit.EntryButton([icon, name.Growing(), rating]).Sized(height: 100), icon, name);

        screen.MainButton = UiKit.MainButton("", "play").Sized(height: mainHeight);
        screen.SizeText.Color = screen.MainButton.Text!.Color;
        screen.MainButton.Root.Object.Add(screen.SizeText.Object);
        screen.RateButton = UiKit.Button("MapScreen.Rate", icon: "rate").With(screen.RateHighlight);
        screen.ShareButton = UiKit.Button("MapScreen.Share", icon: "share");
        screen.InfoButton = UiKit.Button("MapScreen.Info", icon: "info");
        screen.ReportButton = UiKit.Button("MapScreen.Report", icon: "report");
        SceneObject pictures = UiKit.Column(screen.Pictures, UiKit.CompactButtonRow(screen.RateButton, screen.ShareButton, screen.InfoButton, screen.ReportButton));
        SceneObject aboutColumn = UiKit.Column(
            screen.Creator.Container.Button, screen.DescriptionText = UiKit.Body(), UiKit.Row(screen.TagsDrawer.Object.Growing(), screen.StatsText),
            screen.Comments = MapComments.Build(),
            new SceneObject("main") { new LayoutSize(height: mainHeight), new SceneObject("button") { UiRect.Fill(), new Column(), screen.MainButton.Object }, screen.Progressbar.Object });
        pictures.PlacedAt(UiRect.Fill(new Insets(0, 0, aboutWidth + 24, 0)), UiRect.Fill(new Insets(0, aboutHeight + 24, 0, 0)));
        aboutColumn.PlacedAt(UiRect.Along(Anchor.Right, aboutWidth), UiRect.Along(Anchor.Bottom, aboutHeight));
        return UiKit.Page(screen, screen.NameText = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(), new SceneObject("content") { pictures, aboutColumn }.Growing());

        static SceneObject CreateHighlight()
        {
            Image frame = UiKit.PanelImage("frame");
            (frame.Color, frame.CatchesPointer) = (Palette.Sun, false);
            return new("highlight", active: false) { UiRect.Fill().Floating(), frame };
        }
    }
}
