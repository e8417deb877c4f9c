namespace Mirevale.Menus.Campaign;

/// <summary>Builds the help screen about hearts, routes and the bank. It opens automatically before the player's first run.</summary>
static class CampaignRulesTemplate
{
    public const string Path = "Prefabs/Campaign/Rules";

    const float Width = 1080, ImageHeight = 184;

    [Template(Path)]
    static SceneObject BuildScreen()
    {
        var screen = new BasicScreen { CloseButton = UiKit.CloseButton(), HideOnBackgroundClick = true };
        MButton closeButton = UiKit.MainButton("Campaign.Rules.Close").Sized(width: 280);
        closeButton.OnClickEvent += () => closeButton.GetInParents<UIContainer>()!.Hide();
        Image hearts = UiKit.CoverImage(), route = UiKit.CoverImage(), bank = UiKit.CoverImage();
        (hearts.Color, bank.Color) = (Palette.Raised, Color.Parse("#24786F"));
        route.Sprite = Assets.Get<Sprite>("Menus/campaign-fork");
        hearts.With(UiKit.CenteredRow([.. new[] { "heart", "heart", "heart-lost" }.Select(static heart => (UiElement)UiKit.Picture("Menus/campaign-signs#" + heart, 84))]));
        bank.With(UiKit.CenteredRow(UiKit.Picture("Menus/currency-tiers#Money-3", 140)));
        return UiKit.Window(screen, Width, UiKit.Title("Campaign.Rules.Title"), screen.CloseButton, UiKit.ResponsiveButtonRow(CreateRule("Hearts", hearts), CreateRule("Way", route), CreateRule("Bank", bank)), UiKit.CenteredRow(closeButton));
    }

    /// <summary>Creates a rule with an image above it. All rules have a preferred width of 0, so the layout makes them equally wide.</summary>
    static SceneObject CreateRule(string name, Image image) =>
        UiKit.Column(image.Sized(height: ImageHeight), UiKit.Heading($"Campaign.Rules.{name}.Title").Centered(), UiKit.Body($"Campaign.Rules.{name}").Centered()).Sized(width: 0);
}
