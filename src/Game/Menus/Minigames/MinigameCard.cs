using Mirevale.Economy.Products;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Menus.Minigames;

/// <summary>Builds the cards on the minigame wheel. Each has an image and a name, hidden by a question mark until the wheel spins.</summary>
static class MinigameCard
{
    const float Margin = 12, NameHeight = 33, NameMargin = 5;

    static readonly Vector2 Size = new(300, 200);
    public static readonly Vector2 ImageCenter = new(0, (NameHeight - Margin) / 2);   // relative to the card's centre

    public static SceneObject Build()
    {
        var card = new RouletteSlot
        {
            Root = UiRect.At(Anchor.Center, Size),
            BackgroundImage = new() { Sprite = RouletteSlot.GetBackground(Rarity.None), Mode = ImageMode.Sliced, CatchesPointer = false },
            Icon = UiKit.CoverImage(),
            Text = UiKit.Number().Centered(),
            HiddenGroup = new("cover") { new Image { Sprite = Assets.Get<Sprite>("Menus/wheel#cover"), CatchesPointer = false } },
        };
        return new("card")
        {
            card.Root, card, card.BackgroundImage,
            new SceneObject("picture") { UiRect.Fill(new Insets(Margin, NameHeight, Margin, Margin)), new Column(), card.Icon.Object },
            new SceneObject("name") { UiRect.Fill(new Insets(Margin, NameMargin, Margin, Size.Y - NameHeight)), card.Text.Object },
            card.HiddenGroup,
        };
    }
}
