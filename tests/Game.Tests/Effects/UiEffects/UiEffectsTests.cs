using Mirevale.Effects;
using Mirevale.Effects.UiEffects;
using Mirevale.Unused.Effects;
using Mirevale.Unused.Widgets;

namespace Mirevale.Tests.Effects.UiEffects;

public class UiEffectsTests
{
    [Fact]
    public void Elements_only_play_one_animation_at_a_time()
    {
        SceneObject star = CreateElement("star");
        Assert.True(UIUtils.instance.StartAnimation(star, 0.5f, UIUtils.ButtonClickTweenConfig(new(2, 2))));
        Assert.False(UIUtils.instance.StartAnimation(star, 0.5f, UIUtils.AppearTweenConfig(new(9, 9))));
        Loop.Frame(30);
        Assert.Equal(2.3f, star.Scale.X, 0.001f);
        Loop.Frame(31);
        Assert.Equal(1, star.Scale.X, 0.001f);

        UIUtils.instance.StartDefaultAppearAnimation(star, default, new(0.25f, 0.25f));
        Assert.Equal(0, star.Scale.X);
        Tween.Stop(star);
        Loop.Frame(1);
        Assert.True(UIUtils.instance.StartAnimation(star, 0.1f, UIUtils.AppearTweenConfig(new(1, 1))));
    }

    [Fact]
    public void Fading_removes_the_temporary_group()
    {
        SceneObject panel = CreateElement("panel");
        Clock.Pause(panel);
        UIAlpha.Lerp(panel, visible: false, considerRaycastBlocking: true);
        UiGroup group = panel.Get<UiGroup>()!;
        Loop.Frame(2);
        Assert.False(group.BlocksPointer);
        UIAlpha.Lerp(panel, visible: true);
        Loop.Frame(10);
        Assert.True(group.BlocksPointer);
        Assert.True(panel.Active);
        Loop.Frame(10);
        Assert.False(panel.Active);
        Assert.Null(panel.Get<UiGroup>());

        UIAlpha.Lerp(panel, visible: true);
        Assert.True(panel.Active);
        Assert.Equal(0, panel.Get<UiGroup>()!.Alpha);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.7f, 0.7f)]
    [InlineData(0.7f, 1, OverlayMode.Max, 1)]
    [InlineData(0.7f, 0, OverlayMode.Min, 0)]
    [InlineData(5, 1)]
    public void Flickering_opacity_is_clamped(float opacity, float expected, OverlayMode? mode = null, float amount = 0)
    {
        Loop.Begin();
        var visual = new SpriteVisual { Color = new(0.1f, 0.2f, 0.3f) };
        var flicker = new SpriteFlicker { BaseOpacity = opacity };
        if (mode is { } overlay)
            flicker.NoiseLayers = [new() { OverlayMode = overlay, Amount = amount * 1000 }];
        Scenes.Active.Add(new("lamp") { visual, flicker });
        Loop.Frame(1);
        Assert.Equal(new Color(0.1f, 0.2f, 0.3f, expected), visual.Color);
    }

    [Fact]
    public void Tiled_sprites_stretch_without_scaling_their_pattern()
    {
        Loop.Begin();
        var visual = new SpriteVisual { Mode = SpriteMode.Tiled };
        SceneObject wall = new("wall") { new SpriteAutoSize { Renderer = visual, BaseSize = new(2, 1), BaseScale = new(1, 1) }, new SceneObject("picture", angle: 90) { visual } };
        Scenes.Active.Add(wall);
        Loop.Frame(1);
        wall.Scale = new(4, 3);
        Loop.Frame(1);
        Assert.Equal(6, visual.Size.X, 0.001f);
        Assert.Equal(4, visual.Size.Y, 0.001f);
        Assert.Equal(1 / 3f, visual.Object.Scale.X, 0.001f);
        Assert.Equal(1 / 4f, visual.Object.Scale.Y, 0.001f);
    }

    static SceneObject CreateElement(string name)
    {
        Loop.Begin();
        SceneObject element = new(name) { new Image() };
        Scenes.Active.Add(new("canvas") { new Canvas(), element });
        return element;
    }
}
