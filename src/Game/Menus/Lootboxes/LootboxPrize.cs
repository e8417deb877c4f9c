using Mirevale.Economy.Products;
using Mirevale.Menus.Preview;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Lootboxes;

/// <summary>Shows a lootbox's prize: a product on a card in the colour of its rarity, or a pile of money.</summary>
public class LootboxPrize : Component
{
    const float GrowTime = 0.3f, NameDelay = 0.35f, LeaveTime = 0.4f;   // seconds, real time
    const float SlotScale = 0.57f;   // matches the roulette slot the prize grows out of
    const int PixelsPerUnit = 2;   // the resolution of the figure's image

    static readonly Vector2 RestPosition = new(0, 76);
    static readonly Vector2 CardSize = new(316, 384), ItemSize = new(250, 270), FigureSize = new(300, 360), MoneyPileSize = new(320, 200);

    public Image Card, Item, Figure, MoneyPile;   // outfits are shown in Figure, other products in Item, and money in MoneyPile
    public OutlinedText NameText, AmountText;
    public Label RarityText;
    public UiGroup TextGroup;

    OutfitStudio? _studio;

    /// <summary>Loads the prize's large sprites in the background while the roulette spins. Otherwise, the game would freeze for a moment when they appear.</summary>
    public static void Preload(RouletteItem item)
    {
        if (item is RouletteItemProduct { ProductInfo: var product })
            Worker.Run(() =>
            {
                foreach (string spritePath in ((product as SkinInfo)?.GetSpritePaths() ?? []).Prepend(GetCardPath(product)))
                    Assets.Get<Sprite>(spritePath)!.Preload();
            }).Forget();
    }

    public void Show(RouletteItem item)
    {
        ProductInfo? product = (item as RouletteItemProduct)?.ProductInfo;
        MoneyPile.Sprite = Item.Sprite = item.Icon;
        if (product != null)
            Card.Sprite = Assets.Get<Sprite>(GetCardPath(product));
        if (product is SkinInfo outfit)
            _studio = OutfitStudio.Open(outfit, PixelsPerUnit * (int)FigureSize.X, PixelsPerUnit * (int)FigureSize.Y);
        Figure.Texture = _studio?.Texture;
        (Figure.Object.Active, Item.Object.Active) = (_studio != null, _studio == null);
        (Card.Object.Active, MoneyPile.Object.Active) = (product != null, product == null);
        AmountText.Text.Text = item is RouletteItemCurrency { Currency.Amount: var amount } ? MFormat.Amount(amount) : "";
        NameText.Text.Text = item.Name;
        RarityText.Text = product == null ? "" : MFormat.Localize($"rarity.{product.Rarity}");
        RarityText.Color = Color.Lerp(Game.contentManager.RarityInfos.Find(rarity => rarity.Rarity == product?.Rarity)?.Color ?? Palette.Cream, Palette.Cream, 0.4f);

        Object.Active = true;
        Get<UiRect>()!.Shift = RestPosition;
        Object.Scale = new(SlotScale);
        Object.TweenScale(Vector2.One, GrowTime).With(Ease.OutBack);
        TextGroup.Alpha = 0;
        TextGroup.TweenAlpha(1, GrowTime).Delay(NameDelay);
    }

    public void Hide()
    {
        Object.Active = false;
        Figure.Texture = null;
        _studio?.Object.Destroy();
        _studio = null;
    }

    /// <summary>Makes the prize disappear. Products fly to the shop button, while money has its own animation.</summary>
    public void Leave()
    {
        TextGroup.TweenAlpha(0, LeaveTime);
        Object.TweenScale(Vector2.Zero, LeaveTime).With(Ease.InBack);
        if (Card.Object.Active && Game.IsMenu && Scenes.FindObject("Shop") is { } shop)
            Object.TweenPosition(shop.Position, LeaveTime).With(Ease.InQuad);
    }

    static string GetCardPath(ProductInfo product) => $"Menus/prize-cards#{product.Rarity}";

    internal static LootboxPrize Build()
    {
        var prize = new LootboxPrize
        {
            Card = new() { CatchesPointer = false },
            Item = new() { KeepsAspect = true, CatchesPointer = false },
            Figure = new() { CatchesPointer = false },
            MoneyPile = new() { KeepsAspect = true, CatchesPointer = false },
            NameText = UiKit.OutlinedTitle(size: 36).Centered(),
            AmountText = UiKit.OutlinedTitle(size: 66).Centered(),
            RarityText = UiKit.Heading().Centered(),
            TextGroup = new(),
        };
        _ = new SceneObject("prize", active: false)
        {
            UiRect.At(Anchor.Center, CardSize, RestPosition), prize,
            new SceneObject("card")
            {
                prize.Card,
                new SceneObject("item") { UiRect.At(Anchor.Center, ItemSize, new(0, 6)), prize.Item },
                new SceneObject("figure") { UiRect.At(Anchor.Bottom, FigureSize, new(0, 20)), prize.Figure },
            },
            new SceneObject("money") { UiRect.At(Anchor.Center, MoneyPileSize), prize.MoneyPile },
            new SceneObject("texts")
            {
                prize.TextGroup, PlaceAtHeight(prize.AmountText.Object, -188, 80), PlaceAtHeight(prize.NameText.Object, -227, 46), PlaceAtHeight(prize.RarityText.Object, -269, 34),
            },
        };
        return prize;
    }

    /// <summary>Positions text relative to the card's centre.</summary>
    static SceneObject PlaceAtHeight(SceneObject text, float height, float size)
    {
        text.Add(UiRect.At(Anchor.Center, new(700, size), new(0, height)));
        return text;
    }
}
