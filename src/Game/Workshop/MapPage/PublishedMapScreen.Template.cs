using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Online.Connection;
using Mirevale.Workshop.Community;

namespace Mirevale.Workshop.MapPage;

/// <summary>How it looks.</summary>
public partial class PublishedMapScreen
{
    void Draw()
    {
        IMap map = Online ?? (IMap)Map.Model;
        NameText.Text = RichText.Escape(map.Name ?? "");
        DescriptionText.Text = RichText.Escape(map.Description ?? "");
        TagsDrawer.Draw(map.Tags);
        DrawMainButton();
        DrawOnline();
    }

    void DrawMainButton()
    {
        bool isHere = Here != null, isForSale = !isHere && Price > 0;
        MainButton.SetInteractiable(isHere || Online != null);
        MainButton.Text!.Text = isForSale ? MFormat.CurrencyStr(new(CurrencyType.Coins, Price)) : MFormat.Localize(isHere ? "MapScreen.Play" : "MapScreen.Download");
        MainButton.SetIcon(isForSale ? null : Assets.Get<Sprite>(isHere ? "UI/icons#play" : "UI/icons#download"));
        SizeText.Object.Active = !isHere;
        SizeText.Text = MFormat.FileSize(Map.Model.FileSize);
    }

    /// <summary>Nothing of this is seen without a server. On one's own there is nobody to share it with.</summary>
    void DrawOnline()
    {
        Creator.Container.Button.EnableRootGO(Online != null);
        StatsText.Object.Active = Online != null;
        RateButton.EnableRootGO(Online != null && !IsOwn);
        ShareButton.EnableRootGO(Online != null && !ServerChoice.IsOwn);
        ReportButton.EnableRootGO(Online != null && !ServerChoice.IsOwn && !IsOwn);
        if (Online is not { } map)
            return;
        Comments.Show(Map);
        var creator = new PlayerProperty();
        creator.SetPlayer(map.Creator ?? new());
        Creator.Init(creator);
        RatingText.Text = MFormat.Rating(map);
        RatingsText.Text = map.RatingByCurrentPlayer > 0 ? MFormat.Localize("YouRatedThisMap", MFormat.StarRating(map.RatingByCurrentPlayer)) : MFormat.Ratings(map.Ratings);
        StatsText.Text = $"{MFormat.TextIconStr(TextIcon.Play)} {MFormat.CompactNumber(map.Downloads)}  {MFormat.TextIconStr(TextIcon.Comment)} {MFormat.CompactNumber(map.Comments)}";
        RateButton.SetInteractiable(map.RatingByCurrentPlayer == 0);
        RateRim.Active = map.RatingByCurrentPlayer == 0 && Game.Data.Content.MapsWon.Contains(map.FileId);
    }

    [Screen(typeof(PublishedMapScreenData))]
    static SceneObject Screen()
    {
        const float aboutWidth = 512, aboutHeight = 520, mainHeight = 96;
        ProfileIconController face = ProfileIconController.Build(68);
        ProfileNameController name = ProfileNameController.Build(24);
        var screen = new PublishedMapScreen
        {
            HidesAdBanner = true,
            TagsDrawer = MapTagListDrawer.Build(), Pictures = MapPictures.Build(), Progressbar = DownloadProgressbar.Build(), RateRim = Rim(),
            RatingText = UiKit.Number(), RatingsText = UiKit.Caption(), StatsText = UiKit.Caption(), SizeText = UiKit.Line(),
        };
        (screen.RatingText.FontSize, screen.StatsText.FontSize) = (32, 18);
        screen.RatingText.Truncates = screen.RatingsText.Truncates = false;   // a long name makes room
        SceneObject rating = UiKit.Column(UiKit.CenteredRow(UiKit.Picture("UI/star#gold", 36), screen.RatingText), screen.RatingsText.Centered());
        screen.Creator = AccountPanelController.Build(UiKit.EntryButton([face, name.Growing(), rating]).Sized(height: 100), face, name);

        screen.MainButton = UiKit.MainButton("", "play").Sized(height: mainHeight);
        screen.SizeText.Color = screen.MainButton.Text!.Color;
        screen.MainButton.Root.Object.Add(screen.SizeText.Object);
        screen.RateButton = UiKit.Button("MapScreen.Rate", icon: "rate").With(screen.RateRim);
        screen.ShareButton = UiKit.Button("MapScreen.Share", icon: "share");
        screen.InfoButton = UiKit.Button("MapScreen.Info", icon: "info");
        screen.ReportButton = UiKit.Button("MapScreen.Report", icon: "report");
        SceneObject shown = UiKit.Column(screen.Pictures, UiKit.CompactButtonRow(screen.RateButton, screen.ShareButton, screen.InfoButton, screen.ReportButton));
        SceneObject about = UiKit.Column(
            screen.Creator.Container.Button, screen.DescriptionText = UiKit.Body(), UiKit.Row(screen.TagsDrawer.Object.Growing(), screen.StatsText),
            screen.Comments = MapComments.Build(),
            new SceneObject("main") { new LayoutSize(height: mainHeight), new SceneObject("button") { UiRect.Fill(), new Column(), screen.MainButton.Object }, screen.Progressbar.Object });
        shown.PlacedAt(UiRect.Fill(new Insets(0, 0, aboutWidth + 24, 0)), UiRect.Fill(new Insets(0, aboutHeight + 24, 0, 0)));
        about.PlacedAt(UiRect.Along(Anchor.Right, aboutWidth), UiRect.Along(Anchor.Bottom, aboutHeight));
        return UiKit.Page(screen, screen.NameText = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(), new SceneObject("parts") { shown, about }.Growing());

        static SceneObject Rim()
        {
            Image rim = UiKit.PanelImage("frame");
            (rim.Color, rim.CatchesPointer) = (Palette.Sun, false);
            return new("rim", active: false) { UiRect.Fill().Floating(), rim };
        }
    }
}
