using Mirevale.Data.Saving;
using Mirevale.Tests.Data.Saving;

namespace Mirevale.Tests.Core;

public class MGraphicsTests
{
    [Fact]
    public void Effects_over_the_whole_picture_are_off_until_the_player_wants_them()
    {
        using var folder = new PlayerFolder();
        Game.DataController = Saves.Start().GetController<DataContainerController_Game>()!;
        var graphics = Scenes.Active.Add(new SceneObject()).Add(new MGraphics());
        Game.Data.Settings.EnablePostProcess = true;

        graphics.Init();
        Assert.False(Game.Data.Settings.EnablePostProcess);

        Game.Data.Settings.EnablePostProcess = true;
        graphics.Init();
        Assert.True(Game.Data.Settings.EnablePostProcess);
    }

    [Fact]
    public void The_shine_of_gold_moves()
    {
        Loop.Begin();
        var graphics = new MGraphics();
        graphics.Tick();
        float before = Shine();
        Loop.Frame(10);
        graphics.Tick();
        Assert.NotEqual(before, Shine());

        static float Shine() => Assets.Get<ValueSO_Float>("Configs/GoldenSkinShine")!.Value;
    }
}
