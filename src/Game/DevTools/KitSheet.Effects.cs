using Mirevale.Effects.Shine;
using Mirevale.Spare.Effects;

namespace Mirevale.DevTools;

public partial class KitSheet
{
    /// <summary>What can be done to an image.</summary>
    static SceneObject Effects() => Make.Columns(Tiled(
        Effect("Usual", static _ => []),
        Effect("Tint", static picture => [new UIEffect_Tint { Image = picture, TintColor = Paint.Cream, Value = 0.6f }]),
        Effect("TintAbove", static picture => [new UIEffect_LinearGradient { Image = picture, TintColor = Paint.Cream, Value = 1 }]),
        Effect("Hue", static picture => [new UIEffect_Hue { Image = picture, Hue = 0.3f }]),
        Effect("Colours", static picture => [new UIEffect_HSV { Image = picture, Saturation = -0.4f, Value = -0.1f }]),
        Effect("Slant", static picture => [new UIEffect_Skew { Image = picture, FromAngle = true }]),
        Effect("Pattern", static picture => [new UIEffect_ScrollingTexture { Image = picture, Scale = 3 }]),
        Effect("Gradient", static picture => Plain(picture, new LinearGradientUI { Image = picture, Config = new() { Gradient = Evening, Angle = 90 } })),
        Effect("RoundGradient", static picture => Plain(picture, new RadialGradientUI { Image = picture, Config = new() { Gradient = Evening, Scale = 2 } }))).Growing());

    static Gradient Evening => new((0, Paint.Sun), (0.4f, Paint.Tangerine), (1, Paint.Violet));

    static SceneObject Tiled(params SceneObject[] cards)
    {
        SceneObject grid = Make.Grid(5);
        foreach (SceneObject card in cards)
            grid.Add(card);
        return grid;
    }

    static SceneObject Effect(string name, Func<Image, Component[]> effects)
    {
        Image picture = Make.Picture("Menus/lootboxes#Rare", 130);
        foreach (Component effect in effects(picture))
            picture.Object.Add(effect);
        return Make.Card([picture, Make.Small("KitSheet." + name).Centered()]);
    }

    static Component[] Plain(Image picture, Component effect)
    {
        picture.Sprite = null;
        return [effect];
    }
}
