using Mirevale.Economy.Products;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Menus.Roulettes;

public class RouletteSlot : Component
{
    const float MaxSizeTier = 5,   // from this tier on, amounts no longer get larger
        SparklingTier = 4;   // amounts sparkle from this tier on
    const float BottomMargin = 38;

    public UiRect Root;
    public Image BackgroundImage;   // the colour shows the rarity
    public Image Icon;
    public Label Text;
    public UIParticleSystem? SparklesParticle;   // for large amounts; null if the slot never sparkles
    public SceneObject? HiddenGroup;   // covers the item; null if the slot never hides it

    public void Draw(RouletteItem item)
    {
        switch (item)
        {
            case RouletteItemCurrency { Currency: var currency, Tier: var tier }:
                float size = currency.Type == CurrencyType.Money ? 0.75f + 0.5f * Math.Clamp(tier / MaxSizeTier, 0, 1) : 0.75f;
                Show(item.Icon, MFormat.Amount(currency.Amount), Rarity.None);
                Text.Object.Scale = new(size);
                Icon.Object.Scale = new(currency.Type == CurrencyType.Coins ? 0.7f * size : size);
                ShowSparkles(tier >= SparklingTier);
                break;
            case RouletteItemProduct { ProductInfo: var product }:
                Show(item.Icon, "", product.Rarity);
                break;
            case RouletteItemLevel { LevelInfo: var level }:
                Show(item.Icon, MFormat.Localize(level.LocalizationKey), Rarity.None);
                break;
        }
    }

    public void SetHidden(bool isHidden)
    {
        if (HiddenGroup == null)
            return;
        HiddenGroup.Active = isHidden;
        Icon.Object.Active = Text.Object.Active = !isHidden;   // otherwise, they would be visible while the strip fades in
    }

    void Show(Sprite? icon, string text, Rarity rarity)
    {
        (Icon.Sprite, Text.Text, Text.Object.Active) = (icon, text, text != "");
        BackgroundImage.Sprite = GetBackground(rarity);
        Icon.Object.Scale = Text.Object.Scale = Vector2.One;
        ShowSparkles(false);
    }

    void ShowSparkles(bool show) => SparklesParticle?.Object.Active = show;

    internal static Template CreateTemplate(Vector2 size) => new("RouletteSlot", () =>
    {
        var slot = new RouletteSlot
        {
            Root = UiRect.At(Anchor.Center, size),
            BackgroundImage = new() { Sprite = GetBackground(Rarity.None), Mode = ImageMode.Sliced, CatchesPointer = false },
            Icon = new() { KeepsAspect = true, CatchesPointer = false },
            Text = UiKit.Number().Centered(),
            SparklesParticle = SparkleEmitter.Build(),
        };
        slot.Text.FontSize = 28;
        return new("slot")
        {
            slot.Root, slot, slot.BackgroundImage,
            slot.SparklesParticle.Object,
            new SceneObject("content") { UiRect.Fill(new Insets(12, BottomMargin, 12, 12)), new Column(), new SceneObject("icon") { new LayoutSize(0, 0) { Flexible = 1 }, slot.Icon }, slot.Text.Object },
        };
    });

    internal static Sprite GetBackground(Rarity rarity) => Assets.Get<Sprite>($"Menus/roulette#slot-{rarity}")!;
}
