using Mirevale.Economy.Products;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Rewards;

/// <summary>A reward on a card that shows its rarity.</summary>
public class RewardCard : RewardDrawerBasic
{
    internal static readonly Vector2 Size = new(184, 330);
    const float ContentScale = 1.3f;   // enlarges the content, which is designed for smaller slots

    static readonly Vector2 ContentSize = (Size - new Vector2(16, 28)) / ContentScale;

    public Image Background;

    public override void Draw(Reward reward)
    {
        base.Draw(reward);
        if (DrawersContainer.GetInChildren<Label>(includeInactive: true) is { } name)
            (name.Color, name.FontSize) = (Palette.Cream, name.FontSize * Math.Min(1, ContentSize.X / name.Width));
        Rarity? rarity = reward switch
        {
            RewardProduct { ProductId: { } id } => Game.contentManager.GetProductInfo(id)?.Rarity,
            RewardLootbox { LootboxId: var id } => LootboxManager.inst.GetInfo(id).Rarity,
            _ => null,
        };
        Background.Sprite = Assets.Get<Sprite>($"Menus/reward-cards#{rarity ?? Rarity.Common}");
    }

    internal static SceneObject Build()
    {
        var card = new RewardCard
        {
            Root = UiRect.At(Anchor.Center, Size),
            Background = new() { Mode = ImageMode.Sliced, CatchesPointer = false },
            DrawersContainer = new("reward", scale: new(ContentScale)) { UiRect.At(Anchor.Center, ContentSize) },
        };
        return new("card") { card.Root, card, card.Background, card.DrawersContainer };
    }
}
