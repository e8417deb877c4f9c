using Mirevale.Ui.Layout;

namespace Mirevale.Online.Profiles;

/// <summary>The figure stands on the left, what he has done on the right; in an upright window below it.</summary>
public partial class ProfileScreen
{
    const float StageWidth = 496, UprightStageHeight = 640, CardHeight = 88, Edge = 8, Margin = 40;

    [Screen(typeof(ProfileScreenData))]
    static SceneObject Screen()
    {
        var screen = new ProfileScreen
        {
            HidesAdBanner = true,
            CloseButton = UiKit.CloseButton(),
            ProfileIconController = ProfileIconController.Build(98),
            ProfileNameController = ProfileNameController.Build(22),
            CopyIdButton = UiKit.PlainIconButton("copy", 32),
            EditIconButton = UiKit.IconButton("editor", 44, Palette.Sun),
            RegionImage = UiKit.Picture(44),
            StickPreviewImage = new(),
            StatControllersContainer = new("stats") { new Grid { Cell = new(300, 84), Spacing = new(12), Fills = true } },
            MapGallery = new() { Container = new("maps") { new Column() } },
        };
        screen.MapGallery.Container.Add(screen.MapGallery);
        SceneObject list = UiKit.List();
        list.Get<Column>()!.Spacing = 28;
        list.Add(screen.StatControllersContainer);
        list.Add(screen.MapGallery.Container);
        return UiKit.Overlay(screen, new SceneObject("ground") { new Image { Color = Palette.Panel } }, CreateStage(screen), new SceneObject("page")
        {
            UiRect.Fill(new Insets(StageWidth + Margin, Margin, Margin, 20)), new PortraitRect(UiRect.Fill(new Insets(Margin, Margin, Margin, UprightStageHeight + 20))), new Column { Spacing = 28 },
            UiKit.Row(UiKit.Title("Profile.Title").Growing(), screen.CloseButton), list.Parent!,
        });
    }

    static SceneObject CreateStage(ProfileScreen screen)
    {
        ProfileNameContainer name = screen.ProfileNameController.Container;
        name.NameText.Wrapped();
        name.Object.Add(new SceneObject("number") { new Row { Spacing = 4 }, name.PlayerIdText!.Object, screen.CopyIdButton.Object });
        UiRect card = UiRect.Along(Anchor.Bottom, CardHeight, fromEnds: Margin);
        card.Shift = new(0, 24);
        UiRect edit = UiRect.At(Anchor.BottomRight, new(44), new(8, -8)).Floating();
        screen.EditIconButton.Object.Add(edit);
        screen.ProfileIconController.With(screen.EditIconButton);
        return new("stage")
        {
            UiRect.Along(Anchor.Left, StageWidth), new PortraitRect(UiRect.Along(Anchor.Top, UprightStageHeight)), new Image { Color = Palette.Ink },
            new SceneObject("figure") { UiRect.Fill(new Insets(0, 0, Edge, 0)), new PortraitRect(UiRect.Fill(new Insets(0, Edge, 0, 0))), screen.StickPreviewImage },
            new SceneObject("card")
            {
                card, new Row { Spacing = 12, Padding = new(0, 0, 20, 0) }, UiKit.PanelImage("plate"),
                screen.ProfileIconController.Object, screen.ProfileNameController.Growing().Object, screen.RegionImage.Object,
            },
        };
    }
}
