using Mirevale.Effects.Shine;
using Mirevale.Unused.Effects;

namespace Mirevale.DevTools;

public partial class KitSheet
{
    /// <summary>What can be done to an image.</summary>
    static SceneObject CreateEffects() => UiKit.Columns(CreateGrid(
        CreateEffectCard("Usual", static _ => []),
        CreateEffectCard("Tint", static picture => [new UIEffect_Tint { Image = picture, TintColor = Palette.Cream, Value = 0.6f }]),
        CreateEffectCard("TintAbove", static picture => [new UIEffect_LinearGradient { Image = picture, TintColor = Palette.Cream, Value = 1 }]),
        CreateEffectCard("Hue", static picture => [new UIEffect_Hue { Image = picture, Hue = 0.3f }]),
        CreateEffectCard("Colours", static picture => [new UIEffect_HSV { Image = picture, Saturation = -0.4f, Value = -0.1f }]),
        CreateEffectCard("Slant", static picture => [new UIEffect_Skew { Image = picture, FromAngle = true }]),
        CreateEffectCard("Pattern", static picture => [new UIEffect_ScrollingTexture { Image = picture, Scale = 3 }]),
        CreateEffectCard("Gradient", static picture => WithoutSprite(picture, new LinearGradientUI { Image = picture, Config = new() { Gradient = SampleGradient, Angle = 90 } })),
        CreateEffectCard("RoundGradient", static picture => WithoutSprite(picture, new RadialGradientUI { Image = picture, Config = new() { Gradient = SampleGradient, Scale = 2 } }))).Growing());

    static Gradient SampleGradient => new((0, Palette.Sun), (0.4f, Palette.Tangerine), (1, Palette.Violet));

    static SceneObject CreateGrid(params SceneObject[] cards)
    {
        SceneObject grid = UiKit.Grid(5);
        foreach (SceneObject card in cards)
            grid.Add(card);
        return grid;
    }

    static SceneObject CreateEffectCard(string name, Func<Image, Component[]> effects)
    {
        Image picture = UiKit.Picture("Menus/lootboxes#Rare", 130);
        foreach (Component effect in effects(picture))
            picture.Object.Add(effect);
        return UiKit.Card([picture, UiKit.Caption("KitSheet." + name).Centered()]);
    }

    static Component[] WithoutSprite(Image picture, Component effect)
    {
        picture.Sprite = null;
        return [effect];
    }
}
