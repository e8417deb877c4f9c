namespace Mirevale.Tests.Examples;

public class TrampolineTests
{
    [Fact]
    public void Launches_figures_that_land_on_it()
    {
        using Play play = Figures.OpenSandbox();   // also: play.Hold(Key.Space, 1), play.Wait(2), play.Shot("a.png")
        Spawn<Trampoline>("Trampoline", new(0, 100));
        SController figure = Figures.AddPlayer(0, 103);
        play.Until(() => figure.GetCurrentRootT().Position.Y > 106, within: 4);
    }
}
