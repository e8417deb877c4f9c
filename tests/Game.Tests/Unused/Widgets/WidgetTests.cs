using Mirevale.Unused.Widgets;

namespace Mirevale.Tests.Unused.Widgets;

public class WidgetTests
{
    [Fact]
    public void Timers_are_redrawn_once_per_second()
    {
        Loop.Begin();
        var timer = new TimerView { TimerText = new Label(), TimerGradient = new((0, Color.White), (1, new(1, 0, 0))) };
        Scenes.Active.Add(new SceneObject("timer") { new Canvas(), timer, timer.TimerText });
        timer.Init(10);
        string[] shown = [.. new[] { 9.99f, 9.5f, 5, 4.2f }.Select(time =>
        {
            timer.SetTime(time);
            return timer.TimerText.Text;
        })];
        Assert.Equal(["00:09.989", "00:09.989", "00:05.000", "00:04.199"], shown);
        Assert.Equal(0.42f, timer.TimerText.Color.G, 0.01f);
    }

    [Fact]
    public void Health_bar_width_matches_the_health()
    {
        Loop.Begin();
        var strip = new SceneObject("strip") { UiRect.At(Anchor.Left, new(200, 20)), new Image() };
        var bar = new UIHealthbar { healthbarStrip = strip.Get<UiRect>()!, stripImage = strip.Get<Image>()! };
        Scenes.Active.Add(new SceneObject("health") { new Canvas(), bar, strip });
        bar.SetValueHard(0.5f);
        Assert.Equal(new(100, 20), strip.Get<UiRect>()!.Size);
        bar.SetValue(2);
        Loop.Frame(12);
        Assert.InRange(strip.Get<UiRect>()!.Size.X, 110, 190);
        Loop.Frame(120);
        Assert.InRange(strip.Get<UiRect>()!.Size.X, 197, 200);
        bar.SetValue(0);
        Loop.Frame(180);
        Assert.False(bar.stripImage.Enabled);
    }
}
