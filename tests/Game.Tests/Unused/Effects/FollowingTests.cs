using Mirevale.Unused.Effects;

namespace Mirevale.Tests.Unused.Effects;

public class FollowingTests
{
    [Fact]
    public void Words_in_the_world_come_drift_and_go()
    {
        Loop.Begin();
        var words = new UITextAutoFade { text = new() };
        SceneObject whole = Scenes.Active.Add(new("words") { words, words.text });
        words.Init(new(2, 1), new(0, 3), "Ouch!", Color.White, 1);
        Loop.Frame(0.1);
        Assert.InRange(words.text.Color.A, 0.1f, 0.9f);
        Frames(4);
        Assert.Equal((1, 2.5f), (words.text.Color.A, MathF.Round(whole.Position.Y, 2)));
        Frames(5);
        Assert.Equal((0, 4f), (words.text.Color.A, MathF.Round(whole.Position.Y, 2)));
        Frames(2);
        Assert.False(whole.Exists());
    }

    [Fact]
    public void A_shadow_and_a_backdrop_follow_what_they_belong_to()
    {
        Loop.Begin();
        var limb = new SceneObject("limb", at: new(0, 3));
        var shadow = new SceneObject("shadow", scale: new(2)) { new ShadowToStickScaler { TargetLimb = limb, Change = new() { InputRange = new(1, 5), OutputRange = new(0, -0.5f) } } };
        var camera = new Camera { Size = 4 };
        var copy = new Camera();
        var backdrop = new SceneObject("backdrop");
        Scenes.Active.Add(new("all")
        {
            limb, shadow, new SceneObject("camera", at: new(5, 6)) { camera }, new SceneObject("copy") { copy }, backdrop,
            new CameraClone { Camera = copy, TargetCamera = camera }, new SizeToCamera { Transform = backdrop, Camera = camera },
        });
        Loop.Frame(0.1);
        Assert.Equal(new Vector2(1.5f), shadow.Scale);
        Assert.Equal(camera.View, copy.View);
        Assert.Equal((camera.View.Center, camera.View.Size), (backdrop.Position, backdrop.Scale));
    }

    static void Frames(int tenths)
    {
        for (int i = 0; i < tenths; i++)
            Loop.Frame(0.1);
    }
}
