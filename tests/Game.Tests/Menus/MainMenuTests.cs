using Mirevale.Menus.Main;
using Mirevale.Stick.Skins;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Menus;

public class MainMenuTests
{
    [Fact]
    public void The_figure_wears_what_the_player_does()
    {
        using Play play = Menu.Open();
        SController figure = MainMenuCanvas.inst!.Figure.PreviewController;
        foreach (SkinType skin in new[] { SkinType.Civilian, SkinType.SpaceGuy })
        {
            SkinInfo info = Game.contentManager.SkinInfos.Find(info => info.Type == skin)!;
            Game.DataController.EquipedSkin.Value = info.GetSkinData();
            Assert.Equal(info.GetSkinData().ToOutfitItems(), figure.animationController.GetCurrentEquipedItems()!.Select(item => item.Object.Template));
        }
    }

    [Fact]
    public void Other_screens_can_take_its_place()
    {
        using Play play = Menu.Open();
        MainMenuCanvas menu = MainMenuCanvas.inst!;
        menu.Show(false);
        play.Wait(0.5);
        Assert.Throws<PlayFailed>(() => play.Tap("PlayModeButton"));
        Assert.False(menu.Figure.PreviewGroup.ActiveInScene);
        menu.Show(true);
        play.Wait(0.5);
        Assert.Equal("menu_idle", menu.Figure.PreviewController.animationController.anim.State(0));
        play.Tap("PlayModeButton");
    }

    [Fact]
    public void At_rest_it_allocates_nothing()
    {
        using Play play = Menu.Open();
        Game.config.isDevMode = false;   // whose label is written anew in every frame
        play.Wait(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        play.Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
