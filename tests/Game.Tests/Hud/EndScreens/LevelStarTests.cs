using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Hud.EndScreens;

public class LevelStarTests
{
    [Fact]
    public void Only_earned_stars_land()
    {
        using Play play = Menu.Open();
        SceneObject canvas = Scenes.Active.Add(new SceneObject("canvas") { new Canvas() });
        var landed = new List<LevelStarType>();
        foreach (LevelStarType type in Enum.GetValues<LevelStarType>())
            Assets.Get<Template>("Prefabs/UI/LevelStar")!.Create<LevelStarDrawer>(canvas).Draw(type, type != LevelStarType.Health, delay: (int)type * 0.25f, () => landed.Add(type));
        play.Wait(0.3);
        Assert.Empty(landed);
        play.Wait(0.2);
        Assert.Equal([LevelStarType.Completion], landed);
        play.Wait(2);
        Assert.Equal([LevelStarType.Completion, LevelStarType.Time], landed);
    }
}
