using Mirevale.Unused.Effects;

namespace Mirevale.Tests.Unused.Effects;

public class EffectTests
{
    [Fact]
    public void Texts_fade_in_drift_and_disappear()
    {
        Loop.Begin();
        var fadingText = new UITextAutoFade { text = new() };
        SceneObject textObject = Scenes.Active.Add(new("words") { fadingText, fadingText.text });
        fadingText.Init(new(2, 1), new(0, 3), "Ouch!", Color.White, 1);
        Loop.Frame(0.1);
        Assert.InRange(fadingText.text.Color.A, 0.1f, 0.9f);
        RunFrames(4);
        Assert.Equal((1, 2.5f), (fadingText.text.Color.A, MathF.Round(textObject.Position.Y, 2)));
        RunFrames(5);
        Assert.Equal((0, 4f), (fadingText.text.Color.A, MathF.Round(textObject.Position.Y, 2)));
        RunFrames(2);
        Assert.False(textObject.Exists());
    }

    [Fact]
    public void Shadows_and_backgrounds_follow_their_targets()
    {
        Loop.Begin();
        var limb = new SceneObject("limb", position: new(0, 3));
        var shadow = new SceneObject("shadow", scale: new(2)) { new ShadowToStickScaler { TargetLimb = limb, ScaleChange = new() { InputRange = new(1, 5), OutputRange = new(0, -0.5f) } } };
        var camera = new Camera { Size = 4 };
        var copy = new Camera();
        var backdrop = new SceneObject("backdrop");
        Scenes.Active.Add(new("all")
        {
            limb, shadow, new SceneObject("camera", position: new(5, 6)) { camera }, new SceneObject("copy") { copy }, backdrop,
            new CameraClone { Camera = copy, TargetCamera = camera }, new SizeToCamera { Transform = backdrop, Camera = camera },
        });
        Loop.Frame(0.1);
        Assert.Equal(new Vector2(1.5f), shadow.Scale);
        Assert.Equal(camera.View, copy.View);
        Assert.Equal((camera.View.Center, camera.View.Size), (backdrop.Position, backdrop.Scale));
    }

    static void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
            Loop.Frame(0.1);
    }
}
