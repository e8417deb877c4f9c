using Mirevale.Data.Saving;
using Mirevale.Tests.Data.Saving;

namespace Mirevale.Tests.Core;

public class MGraphicsTests
{
    [Fact]
    public void Post_processing_is_off_until_the_player_enables_it()
    {
        using var folder = new TemporaryDataFolder();
        Game.DataController = Saves.LoadWithDefaults().GetController<DataContainerController_Game>()!;
        var graphics = Scenes.Active.Add(new SceneObject()).Add(new MGraphics());
        Game.Data.Settings.EnablePostProcess = true;

        graphics.Init();
        Assert.False(Game.Data.Settings.EnablePostProcess);

        Game.Data.Settings.EnablePostProcess = true;
        graphics.Init();
        Assert.True(Game.Data.Settings.EnablePostProcess);
    }

    [Fact]
    public void The_shine_of_golden_skins_moves()
    {
        Loop.Begin();
        var graphics = new MGraphics();
        graphics.Tick();
        float before = GetShine();
        Loop.Frame(10);
        graphics.Tick();
        Assert.NotEqual(before, GetShine());

        static float GetShine() => Assets.Get<ValueSO_Float>("Configs/GoldenSkinShine")!.Value;
    }
}
