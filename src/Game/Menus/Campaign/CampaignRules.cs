namespace Mirevale.Menus.Campaign;

/// <summary>What a player has to know before he sets out: three pictures, six short sentences.</summary>
static class CampaignRules
{
    public const string Path = "Prefabs/Campaign/Rules";

    const float Width = 1080, PictureHeight = 184;

    [Template(Path)]
    static SceneObject Screen()
    {
        var screen = new BasicScreen { CloseButton = Make.CloseButton(), HideOnBackgroundClick = true };
        MButton got = Make.MainButton("Campaign.Rules.Close").Sized(width: 280);
        got.OnClickEvent += () => got.GetInParents<UIContainer>()!.Hide();
        Image hearts = Make.FillingPicture(), way = Make.FillingPicture(), bank = Make.FillingPicture();
        (hearts.Color, bank.Color) = (Paint.Raised, Color.Parse("#24786F"));
        way.Sprite = Assets.Get<Sprite>("Menus/campaign-fork");
        hearts.With(Make.Middle([.. new[] { "heart", "heart", "heart-lost" }.Select(static heart => (Element)Make.Picture("Menus/campaign-signs#" + heart, 84))]));
        bank.With(Make.Middle(Make.Picture("Menus/currency-tiers#Money-3", 140)));
        return Make.Window(screen, Width, Make.Title("Campaign.Rules.Title"), screen.CloseButton, Make.TurningAnswers(Rule("Hearts", hearts), Rule("Way", way), Rule("Bank", bank)), Make.Middle(got));
    }

    /// <summary>All are equally wide, whatever they say.</summary>
    static SceneObject Rule(string name, Image picture) =>
        Make.Column(picture.Sized(height: PictureHeight), Make.Heading($"Campaign.Rules.{name}.Title").Centered(), Make.Body($"Campaign.Rules.{name}").Centered()).Sized(width: 0);
}
