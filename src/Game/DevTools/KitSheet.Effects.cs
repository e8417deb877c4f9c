using Mirevale.Effects.Shine;
using Mirevale.Unused.Effects;

namespace Mirevale.DevTools;

public partial class KitSheet
{
    /// <summary>Creates a card for each effect that images can have.</summary>
    static SceneObject CreateEffects() => UiKit.Columns(CreateGrid(
        CreateEffectCard("Usual", static _ => []),
        CreateEffectCard("Tint", static image => [new UIEffect_Tint { Image = image, TintColor = Palette.Cream, Value = 0.6f }]),
        CreateEffectCard("TintAbove", static image => [new UIEffect_LinearGradient { Image = image, TintColor = Palette.Cream, Value = 1 }]),
        CreateEffectCard("Hue", static image => [new UIEffect_Hue { Image = image, Hue = 0.3f }]),
        CreateEffectCard("Colours", static image => [new UIEffect_HSV { Image = image, Saturation = -0.4f, Value = -0.1f }]),
        CreateEffectCard("Slant", static image => [new UIEffect_Skew { Image = image, FromAngle = true }]),
        CreateEffectCard("Pattern", static image => [new UIEffect_ScrollingTexture { Image = image, Scale = 3 }]),
        CreateEffectCard("Gradient", static image => WithoutSprite(image, new LinearGradientUI { Image = image, Config = new() { Gradient = SampleGradient, Angle = 90 } })),
        CreateEffectCard("RoundGradient", static image => WithoutSprite(image, new RadialGradientUI { Image = image, Config = new() { Gradient = SampleGradient, Scale = 2 } }))).Growing());

    static Gradient SampleGradient => new((0, Palette.Sun), (0.4f, Palette.Tangerine), (1, Palette.Violet));

    static SceneObject CreateGrid(params SceneObject[] cards)
    {
        SceneObject grid = UiKit.Grid(5);
        foreach (SceneObject card in cards)
            grid.Add(card);
        return grid;
    }

    static SceneObject CreateEffectCard(string name, Func<Image, Component[]> createEffects)
    {
        Image image = UiKit.Picture("Menus/lootboxes#Rare", 130);
        foreach (Component effect in createEffects(image))
            image.Object.Add(effect);
        return UiKit.Card([image, UiKit.Caption("KitSheet." + name).Centered()]);
    }

    static Component[] WithoutSprite(Image image, Component effect)
    {
        image.Sprite = null;
        return [effect];
    }
}
