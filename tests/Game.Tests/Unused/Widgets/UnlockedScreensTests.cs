using Mirevale.Progression.Levels;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Unused.Widgets;

namespace Mirevale.Tests.Unused.Widgets;

public class UnlockedScreensTests
{
    [Fact]
    public void Unlocking_the_map_editor_is_announced_once()
    {
        using Play play = Menu.Open();
        Assert.False(UnlockedScreens.TryShowMapEditorUnlocked());
        LevelManager.Inst.GetLevelData("Level01").BestStars = 3;
        Assert.True(UnlockedScreens.TryShowMapEditorUnlocked());
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Wait(1);
        Assert.Null(Scenes.First<BasicScreen>());
        Assert.False(UnlockedScreens.TryShowMapEditorUnlocked());
    }
}
