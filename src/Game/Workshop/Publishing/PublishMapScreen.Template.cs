using Mirevale.Online.Profiles;

namespace Mirevale.Workshop.Publishing;

public partial class PublishMapScreen
{
    const float FormWidth = 558, FormHeight = 560, MakerHeight = 212;

    [Screen(typeof(PublishMapScreenData))]
    static SceneObject Screen()
    {
        var screen = new PublishMapScreen { Preview = MapPreviewDrawer.Build(), PictureButton = Make.Button("MapSettings.TakeIcon", Paint.Tangerine).Sized(300) };
        screen.PictureButton.Object.Add(UiRect.At(Anchor.TopRight, new(300, 64), new(-24, -24)));
        screen.Preview.Object.Add(screen.PictureButton.Object);
        SceneObject shown = Make.Column(screen.Preview, screen.Maker()), form = screen.Form();
        shown.PlacedAt(UiRect.Fill(new Insets(0, 0, FormWidth + 34, 0)), UiRect.Fill(new Insets(0, FormHeight + 20, 0, 0)));
        form.PlacedAt(UiRect.Along(Anchor.Right, FormWidth), UiRect.Along(Anchor.Bottom, FormHeight));
        return Make.Page(screen, Make.Title("PublishMap.Title"), screen.CloseButton = Make.CloseButton(), new SceneObject("parts") { shown, form }.Growing());
    }

    SceneObject Form()
    {
        DescriptionInput = Make.TextField("MapScreen.NoDescription", lines: 3);
        LengthText = Make.Section().Sized(height: 24);
        PriceInput = Make.TextField().Sized(0, 66);
        (PriceInput.Kind, PriceInput.Insets, PriceInput.Label.FontSize) = (TextKind.Number, new(72, 8, 100, 8), 28);
        PriceRangeText = Make.Small();
        var priced = new SceneObject("priced")
        {
            new Column(), PriceInput.Object,
            new SceneObject("around") { UiRect.Fill(new Insets(20, 0)).Floating(), new Row { Spacing = 12 }, Make.Picture("Sprites/TextIcons#Coins", 38).Object, new SceneObject("gap").Growing(), PriceRangeText.Object },
        };
        LanguageButton = Make.Button(icon: "world").Sized(height: 66);
        TagsDrawer = MapTagListDrawer.Build();
        NoTagsText = Make.Line("NoTags");
        NoTagsText.Color = Paint.Quiet;
        TagsButton = Make.EntryButton([TagsDrawer, NoTagsText.Growing(), new SceneObject("gap").Growing(), Make.Icon("editor", 32)]).Sized(height: 68);
        ErrorText = Make.Body().Centered();
        ErrorText.Color = Paint.Error;
        PublishButton = Make.MainButton("PublishMap.Publish", "publish").Sized(height: 104);
        FileButton = Make.Button("PublishMap.File").Sized(170, 104);
        PriceGroup = Named("PublishMap.Price", priced);
        return Make.Column(
            Make.Row(Make.Section("MapScreen.Describe").Sized(height: 24).Growing(), LengthText), DescriptionInput,
            new SceneObject("choices") { new Row { Spacing = 24, EqualWidths = true }, PriceGroup, Named("PublishMap.Language", LanguageButton) },
            Named("MapTags.Title", TagsButton),
            new SceneObject("errors") { new LayoutSize(0, 0) { Flexible = 1 }, new Column { Align = Anchor.Bottom }, ErrorText.Object },
            Make.Row(FileButton, PublishButton.Growing()));
    }

    /// <summary>He invites to publish, and says under which name that will be.</summary>
    SceneObject Maker()
    {
        InvitationText = Make.Line().Wrapped();
        PublishingCapText = Make.Body();
        InvitationText.Color = Paint.Ink;
        PublishingCapText.Color = Paint.Raised;
        MakerIcon = ProfileIconController.Build(48);
        MakerName = ProfileNameController.Build(18, withId: false);
        Image card = Make.Plate("window"), bubble = Make.Plate("window");
        (card.Color, bubble.Color) = (Paint.Raised, Paint.Cream);
        return new("maker")
        {
            new LayoutSize(height: MakerHeight), card, new Column { Padding = new(188, 10, 28, 14), Spacing = 10 },
            new SceneObject("figure") { UiRect.At(Anchor.BottomLeft, new(162, 215), new(28, 0)).Floating(), new Image { Sprite = Assets.Get<Sprite>("Menus/publish#maker"), CatchesPointer = false } },
            new SceneObject("bubble") { new LayoutSize(0, 0) { Flexible = 1 }, bubble, new Column { Padding = new(24, 8), Spacing = 4, Align = Anchor.Left }, InvitationText.Object, PublishingCapText.Object },
            Make.Row(MakerIcon, new SceneObject("name") { new Column { Spacing = 0, Align = Anchor.Left }, MakerName.Object, Make.Small("PublishMap.Maker").Object }.Growing()),
        };
    }

    static SceneObject Named(string key, Element control) => new("named") { new Column { Spacing = 8 }, Make.Section(key).Sized(height: 24).Object, control.Object };
}
