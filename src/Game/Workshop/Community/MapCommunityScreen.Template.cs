using Mirevale.Hud;
using Mirevale.Maps.Storage;
using Mirevale.Ui.Media.Loading;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Workshop.Community;

/// <summary>Lays out the comments, with the map and a button for writing on the right. In portrait windows, the map is hidden and the button is below the comments.</summary>
public partial class MapCommunityScreen
{
    const float SideWidth = 364, PortraitSideHeight = 212, Gap = 32;

    public ImageLoader Preview;
    public Label RatingText, RatingsText;

    /// <summary>The map's image and rating. Hidden in portrait windows to leave more room for the comments.</summary>
    public SceneObject MapGroup;

    public override void OnTick() => MapGroup.Active = !App.IsPortrait;

    void DrawMap()
    {
        if (Data.Map.Model is not { PublishedData: { } map, PreviewImage: var previewImage })
            return;
        Preview.Load(new(previewImage ?? ImageData.FromTexture2D(MapManager.DefaultMapIcon))).Forget();
        RatingText.Text = MFormat.Rating(map);
        RatingsText.Text = MFormat.Ratings(map.Ratings);
    }

    [Screen(typeof(MapCommunityScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new MapCommunityScreen
        {
            Preview = MapPictures.CreateLoader(), SortButtons = UiKit.CapsuleTabs(), CommentSectionView = CommentSectionView.Build(), StatsText = UiKit.Line(), RatingText = UiKit.Title(), RatingsText = UiKit.Caption(),
            PageButtons = [(-1, UiKit.IconButton("back", 52).PressedBy(InputAction.PreviousPage)), (1, UiKit.IconButton("next", 52).PressedBy(InputAction.NextPage))], WriteButton = UiKit.MainButton("Comments.Write", "write"),
        };
        screen.StatsText.Color = Palette.Muted;
        screen.WriteButton.With(PeekingPortrait.Build("happy"));
        SceneObject list = UiKit.Column(
            UiKit.Row([screen.SortButtons, new SceneObject("spacer").Growing(), screen.StatsText, .. screen.PageButtons.Select(static page => (UiElement)page.Button)]),
            screen.CommentSectionView);
        screen.MapGroup = UiKit.Column(screen.Preview.Sized(height: 205), UiKit.CenteredRow(UiKit.Picture("UI/star#gold", 44), screen.RatingText), screen.RatingsText.Centered());
        SceneObject side = UiKit.Column(screen.MapGroup, new SceneObject("spacer").Growing(), screen.WriteButton);
        list.PlacedAt(UiRect.Fill(new Insets(0, 0, SideWidth + Gap, 0)), UiRect.Fill(new Insets(0, PortraitSideHeight + Gap, 0, 0)));
        side.PlacedAt(UiRect.Along(Anchor.Right, SideWidth), UiRect.Along(Anchor.Bottom, PortraitSideHeight));
        return UiKit.Page(screen, screen.TitleText = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(), new SceneObject("content") { list, side }.Growing());
    }
}
