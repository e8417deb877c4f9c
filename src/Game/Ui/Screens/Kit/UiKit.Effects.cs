namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>Makes a shine sweep across the button every few seconds, unless it is pressed or disabled.</summary>
    public static T Shining<T>(this T button) where T : MButton
    {
        UIEffectAnimator shine = button.UIEffectAnimator = CreateShine(button.BackgroundImage!.Sprite!, 0.8f);
        button.Root.Object.Add(shine.Object).SiblingIndex = 0;
        button.IsPressed.OnChanged += (_, isPressed) => shine.Object.Active = !isPressed;
        return button;
    }

    /// <summary>Creates a shine that sweeps across an image. Add it before any other elements on top of the image.</summary>
    public static UIEffectAnimator PictureShine() => CreateShine(Sprite("UI/panel#picture"), 0.4f);

    /// <summary>Turns a tag into a slanted sign.</summary>
    public static Label Slanted(this Label tag)
    {
        Image background = tag.Object.Parent!.Get<Image>()!;
        background.Sprite = Sprite("UI/panel#sign");
        background.Object.Add(new UIEffect_Skew { Image = background, FromAngle = true, SkewAngle = -10 });
        return tag;
    }

    static UIEffectAnimator CreateShine(Sprite shape, float intensity)
    {
        var light = new Image { Sprite = shape, Mode = ImageMode.Sliced, CatchesPointer = false };
        var effect = new UIEffect { Image = light, Width = 0.2f, Intensity = intensity, Angle = -20 };
        var animator = new UIEffectAnimator { UIEffect = effect, StartDelay = 2, Delay = 7.1f, Duration = 0.9f };
        _ = new SceneObject("shine") { FillParent(), light, effect, animator };
        return animator;
    }
}
