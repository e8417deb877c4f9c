using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Bars;

namespace Mirevale.Tests.Ui.Widgets.Bars;

public class WorldHealthbarTests
{
    [Fact]
    public void Showing_and_hiding_can_interrupt_each_other()
    {
        (WorldHealthbar bar, SceneObject target) = CreateBar();
        Assert.False(bar.aboveSpriteRenderer.Enabled);
        bar.SetValue(0.5f);
        Loop.Frame(30);
        bar.ShowHealthbar(false);
        Loop.Frame(70);
        Assert.False(bar.aboveSpriteRenderer.Enabled);

        bar.ShowHealthbar(true);
        Loop.Frame(70);
        bar.ShowHealthbar(false);
        Loop.Frame(30);
        bar.ShowHealthbar(true);
        Loop.Frame(70);
        Assert.True(bar.aboveSpriteRenderer.Enabled);
        Assert.Equal(Vector2.One, bar.Object.Scale);
    }

    [Fact]
    public void The_bar_moves_smoothly_and_does_not_rotate()
    {
        (WorldHealthbar bar, SceneObject target) = CreateBar();
        float full = bar.aboveSpriteRenderer.Size.X;
        bar.SetValue(0.25f);
        Loop.Frame(6);
        Assert.InRange(bar.aboveSpriteRenderer.Size.X / full, 0.5f, 0.99f);
        Loop.Frame(120);
        Assert.Equal(0.25f, bar.aboveSpriteRenderer.Size.X / full, bar.percistence);
        bar.SetValueHard(1.2f);
        Assert.Equal(1.2f, bar.aboveSpriteRenderer.Size.X / full, 0.001f);

        (target.Angle, target.Flipped, target.Position) = (120, true, new(3, 4));
        Loop.Frame(1);
        Assert.Equal((0, false), (bar.Object.Angle, bar.Object.Mirrored));
        Assert.Equal(5, bar.Object.Position.Y, 0.001f);
    }

    static (WorldHealthbar, SceneObject Target) CreateBar()
    {
        Loop.Begin();
        SceneObject target = Scenes.Active.Add(new("figure"));
        WorldHealthbar bar = UiKit.Healthbar(target, new(0, 1));
        target.Add(bar.Object);
        return (bar, target);
    }
}
