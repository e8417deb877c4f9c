using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Bars;

namespace Mirevale.Tests.Ui.Widgets.Bars;

public class FillbarTests
{
    [Fact]
    public void Losses_stay_visible_for_a_moment()
    {
        Loop.Begin();
        UIFillbar bar = UiKit.Bar();
        Scenes.Active.Add(new("canvas") { new Canvas(), bar.Object });
        Clock.Pause(bar);
        bar.Set(-0.2f, instant: true);
        Loop.Frame(1);
        Assert.Equal(0, Width(bar.FillImage));
        bar.Set(1.5f, instant: true);
        Loop.Frame(1);
        float full = Width(bar.FillImage);

        bar.Set(0.5f, instant: false);
        Loop.Frame(15);
        Assert.InRange(Width(bar.FillImage) / full, 0.51f, 0.8f);
        Assert.True(Width(bar.LateFillImage) > Width(bar.FillImage) + 10);
        Loop.Frame(300);
        Assert.All([bar.FillImage, bar.LateFillImage], fill => Assert.Equal(full / 2, Width(fill), 0.1f));
    }

    static float Width(Image fill) => fill.Get<UiRect>()!.Size.X;
}
