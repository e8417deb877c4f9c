using Mirevale.Online.Profiles;

namespace Mirevale.Workshop.Publishing;

public partial class PublishMapScreen
{
    const float FormWidth = 558, FormHeight = 560, CreatorHeight = 212;

    [Screen(typeof(PublishMapScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new PublishMapScreen { Preview = MapPreviewDrawer.Build(), TakeIconButton = UiKit.Button("MapSettings.TakeIcon", Palette.Tangerine).Sized(300) };
        screen.TakeIconButton.Object.Add(UiRect.At(Anchor.TopRight, new(300, 64), new(-24, -24)));
        screen.Preview.Object.Add(screen.TakeIconButton.Object);
        SceneObject preview = UiKit.Column(screen.Preview, screen.CreateCreatorCard()), form = screen.CreateForm();
        preview.PlacedAt(UiRect.Fill(new Insets(0, 0, FormWidth + 34, 0)), UiRect.Fill(new Insets(0, FormHeight + 20, 0, 0)));
        form.PlacedAt(UiRect.Along(Anchor.Right, FormWidth), UiRect.Along(Anchor.Bottom, FormHeight));
        return UiKit.Page(screen, UiKit.Title("PublishMap.Title"), screen.CloseButton = UiKit.CloseButton(), new SceneObject("content") { preview, form }.Growing());
    }

    SceneObject CreateForm()
    {
        DescriptionInput = UiKit.TextField("MapScreen.NoDescription", lines: 3);
        DescriptionLengthText = UiKit.SectionHeading().Sized(height: 24);
        PriceInput = UiKit.TextField().Sized(0, 66);
        (PriceInput.Kind, PriceInput.Insets, PriceInput.Label.FontSize) = (TextKind.Number, new(72, 8, 100, 8), 28);
        PriceRangeText = UiKit.Caption();
        var priceField = new SceneObject("price field")
        {
            new Column(), PriceInput.Object,
            new SceneObject("price range") { UiRect.Fill(new Insets(20, 0)).Floating(), new Row { Spacing = 12 }, UiKit.Picture("Sprites/TextIcons#Coins", 38).Object, new SceneObject("gap").Growing(), PriceRangeText.Object },
        };
        LanguageButton = UiKit.Button(icon: "world").Sized(height: 66);
        TagsDrawer = MapTagListDrawer.Build();
        NoTagsText = UiKit.Line("NoTags");
        NoTagsText.Color = Palette.Muted;
        TagsButton = UiKit.EntryButton([TagsDrawer, NoTagsText.Growing(), new SceneObject("gap").Growing(), UiKit.Icon("editor", 32)]).Sized(height: 68);
        ErrorText = UiKit.Body().Centered();
        ErrorText.Color = Palette.Error;
        PublishButton = UiKit.MainButton("PublishMap.Publish", "publish").Sized(height: 104);
        FileButton = UiKit.Button("PublishMap.File").Sized(170, 104);
        PriceGroup = CreateLabeledControl("PublishMap.Price", priceField);
        return UiKit.Column(
            UiKit.Row(UiKit.SectionHeading("MapScreen.Describe").Sized(height: 24).Growing(), DescriptionLengthText), DescriptionInput,
            new SceneObject("options") { new Row { Spacing = 24, EqualWidths = true }, PriceGroup, CreateLabeledControl("PublishMap.Language", LanguageButton) },
            CreateLabeledControl("MapTags.Title", TagsButton),
            new SceneObject("errors") { new LayoutSize(0, 0) { Flexible = 1 }, new Column { Align = Anchor.Bottom }, ErrorText.Object },
            UiKit.Row(FileButton, PublishButton.Growing()));
    }

    /// <summary>Creates a card that invites the player to publish the map. It also shows the player's name, as others will see it.</summary>
    SceneObject CreateCreatorCard()
    {
        InvitationText = UiKit.Line().Wrapped();
        PublishingCapText = UiKit.Body();
        InvitationText.Color = Palette.Ink;
        PublishingCapText.Color = Palette.Raised;
        CreatorIcon = ProfileIconController.Build(48);
        CreatorName = ProfileNameController.Build(18, withId: false);
        Image card = UiKit.PanelImage("window"), bubble = UiKit.PanelImage("window");
        (card.Color, bubble.Color) = (Palette.Raised, Palette.Cream);
        return new("creator")
        {
            new LayoutSize(height: CreatorHeight), card, new Column { Padding = new(188, 10, 28, 14), Spacing = 10 },
            new SceneObject("figure") { UiRect.At(Anchor.BottomLeft, new(162, 215), new(28, 0)).Floating(), new Image { Sprite = Assets.Get<Sprite>("Menus/publish#maker"), CatchesPointer = false } },
            new SceneObject("bubble") { new LayoutSize(0, 0) { Flexible = 1 }, bubble, new Column { Padding = new(24, 8), Spacing = 4, Align = Anchor.Left }, InvitationText.Object, PublishingCapText.Object },
            UiKit.Row(CreatorIcon, new SceneObject("name") { new Column { Spacing = 0, Align = Anchor.Left }, CreatorName.Object, UiKit.Caption("PublishMap.Maker").Object }.Growing()),
        };
    }

    static SceneObject CreateLabeledControl(string key, UiElement control) => new("labelled control") { new Column { Spacing = 8 }, UiKit.SectionHeading(key).Sized(height: 24).Object, control.Object };
}
