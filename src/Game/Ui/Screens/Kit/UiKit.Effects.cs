namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>A light runs over the button now and then, below what is written on it. While it is pressed, or can't be used, it rests.</summary>
    public static T Shining<T>(this T button) where T : MButton
    {
        UIEffectAnimator shine = button.UIEffectAnimator = Shine(button.BackgroundImage!.Sprite!, 0.8f);
        button.Root.Object.Add(shine.Object).SiblingIndex = 0;
        button.IsPressed.OnChanged += (_, isPressed) => shine.Object.Active = !isPressed;
        return button;
    }

    /// <summary>The same for a picture that fills its place. It comes before what else stands on the picture.</summary>
    public static UIEffectAnimator PictureShine() => Shine(Sprite("UI/panel#picture"), 0.4f);

    /// <summary>Makes a word on a coloured ground a sign that leans forwards.</summary>
    public static Label Slanted(this Label tag)
    {
        Image ground = tag.Object.Parent!.Get<Image>()!;
        ground.Sprite = Sprite("UI/panel#sign");
        ground.Object.Add(new UIEffect_Skew { Image = ground, FromAngle = true, SkewAngle = -10 });
        return tag;
    }

    static UIEffectAnimator Shine(Sprite shape, float intensity)
    {
        var light = new Image { Sprite = shape, Mode = ImageMode.Sliced, CatchesPointer = false };
        var effect = new UIEffect { Image = light, Width = 0.2f, Intensity = intensity, Angle = -20 };
        var animator = new UIEffectAnimator { UIEffect = effect, StartDelay = 2, Delay = 7.1f, Duration = 0.9f };
        _ = new SceneObject("shine") { FillParent(), light, effect, animator };
        return animator;
    }
}
