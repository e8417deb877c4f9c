using Mirevale.Ui.Layout;

namespace Mirevale.Online.Profiles;

/// <summary>Builds the screen. The figure is on the left, or at the top in a portrait window.</summary>
public partial class ProfileScreen
{
    const float FigurePanelWidth = 496, PortraitFigurePanelHeight = 640, CardHeight = 88, BorderWidth = 8, Margin = 40;

    [Screen(typeof(ProfileScreenData))]
    static SceneObject BuildScreen()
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
            StatControllersContainer = new("stats") { new Grid { Cell = new(300, 84), Spacing = new(12), StretchesCells = true } },
            MapGallery = new() { Container = new("maps") { new Column() } },
        };
        screen.MapGallery.Container.Add(screen.MapGallery);
        SceneObject list = UiKit.List();
        list.Get<Column>()!.Spacing = 28;
        list.Add(screen.StatControllersContainer);
        list.Add(screen.MapGallery.Container);
        return UiKit.Overlay(screen, new SceneObject("background") { new Image { Color = Palette.Panel } }, CreateFigurePanel(screen), new SceneObject("page")
        {
            UiRect.Fill(new Insets(FigurePanelWidth + Margin, Margin, Margin, 20)), new PortraitRect(UiRect.Fill(new Insets(Margin, Margin, Margin, PortraitFigurePanelHeight + 20))), new Column { Spacing = 28 },
            UiKit.Row(UiKit.Title("Profile.Title").Growing(), screen.CloseButton), list.Parent!,
        });
    }

    static SceneObject CreateFigurePanel(ProfileScreen screen)
    {
        ProfileNameContainer name = screen.ProfileNameController.Container;
        name.NameText.Wrapped();
        name.Object.Add(new SceneObject("number") { new Row { Spacing = 4 }, name.PlayerIdText!.Object, screen.CopyIdButton.Object });
        UiRect cardRect = UiRect.Along(Anchor.Bottom, CardHeight, inset: Margin);
        cardRect.Shift = new(0, 24);
        UiRect editRect = UiRect.At(Anchor.BottomRight, new(44), new(8, -8)).Floating();
        screen.EditIconButton.Object.Add(editRect);
        screen.ProfileIconController.With(screen.EditIconButton);
        return new("stage")
        {
            UiRect.Along(Anchor.Left, FigurePanelWidth), new PortraitRect(UiRect.Along(Anchor.Top, PortraitFigurePanelHeight)), new Image { Color = Palette.Ink },
            new SceneObject("figure") { UiRect.Fill(new Insets(0, 0, BorderWidth, 0)), new PortraitRect(UiRect.Fill(new Insets(0, BorderWidth, 0, 0))), screen.StickPreviewImage },
            new SceneObject("card")
            {
                cardRect, new Row { Spacing = 12, Padding = new(0, 0, 20, 0) }, UiKit.PanelImage("plate"),
                screen.ProfileIconController.Object, screen.ProfileNameController.Growing().Object, screen.RegionImage.Object,
            },
        };
    }
}
