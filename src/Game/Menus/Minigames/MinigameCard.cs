using Mirevale.Economy.Products;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Menus.Minigames;

/// <summary>Builds the cards of the wheel: the picture of a minigame with its name on the foot, and a question mark over all of it.</summary>
static class MinigameCard
{
    const float Rim = 12, Foot = 33, Line = 5;

    static readonly Vector2 Size = new(300, 200);

    /// <summary>From that of the card.</summary>
    public static readonly Vector2 PictureMiddle = new(0, (Foot - Rim) / 2);

    public static SceneObject Build()
    {
        var card = new RouletteSlot
        {
            Root = UiRect.At(Anchor.Center, Size),
            BackgroundImage = new() { Sprite = RouletteSlot.Ground(Rarity.None), Mode = ImageMode.Sliced, CatchesPointer = false },
            Icon = Make.FillingPicture(),
            Text = Make.Number().Centered(),
            HiddenGroup = new("cover") { new Image { Sprite = Assets.Get<Sprite>("Menus/wheel#cover"), CatchesPointer = false } },
        };
        return new("card")
        {
            card.Root, card, card.BackgroundImage,
            new SceneObject("picture") { UiRect.Fill(new Insets(Rim, Foot, Rim, Rim)), new Column(), card.Icon.Object },
            new SceneObject("name") { UiRect.Fill(new Insets(Rim, Line, Rim, Size.Y - Foot)), card.Text.Object },
            card.HiddenGroup,
        };
    }
}
