using Mirevale.Core.Numbers;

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
        got.OnClickEvent += () => got.Above<UIContainer>()!.Hide();
        return Make.Window(screen, Width, Make.Title("Campaign.Rules.Title"), screen.CloseButton,
            Make.Answers(
                Rule("Hearts", Paint.Raised, Make.Middle([.. Enumerable.Range(0, 3).Select(static i => (Element)Sign(i < 2 ? "heart" : "heart-lost", 84))])),
                Rule("Way", Color.Parse("#5FB08C"), Make.Middle(Sign("level-done", 96), Sign("level-now", 110), Sign("level", 96))),
                Rule("Bank", Color.Parse("#24786F"), Make.Middle(Tier()))),
            Make.Middle(got));
    }

    static SceneObject Rule(string name, Color ground, SceneObject picture)
    {
        Image plate = Make.Plate("card");
        plate.Color = ground;
        return Make.Column(
            new SceneObject("picture") { new LayoutSize(0, PictureHeight), plate, picture },
            Make.Heading($"Campaign.Rules.{name}.Title").Centered(),
            Make.Body($"Campaign.Rules.{name}").Centered());
    }

    static Image Sign(string name, float size)
    {
        Image sign = Make.Picture(size);
        sign.Sprite = Assets.Get<Sprite>("Menus/campaign-signs#" + name);
        return sign;
    }

    static Image Tier()
    {
        Image money = Make.Picture(140);
        money.Sprite = Assets.Get<Sprite>("Menus/currency-tiers#Money-3");
        return money;
    }
}
