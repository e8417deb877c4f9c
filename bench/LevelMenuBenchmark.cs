using Engine;
using Mirevale.Core;
using Mirevale.Economy.Products;
using Mirevale.Menus.Levels;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures the level menu for a player with 500 levels and 1,000 products.</summary>
class LevelMenuBenchmark : IBenchmark
{
    public string Budget => "50 ms and 0 bytes per 1,000 sums or lookups; 30 ms to open the panel";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        var easy = Assets.Get<SO_LevelDifficulty>("Levels/_Dfficulties/Easy");
        List<LevelInfo> levels = [.. Enumerable.Range(0, 500).Select(i => new LevelInfo { Name = $"Bench{i}", levelType = LevelType.parkour, difficulty = easy, IconSpriteName = "Level01" })];
        Game.contentManager.LevelInfos = [.. levels];
        Game.Data.Inventory.Products = [.. Enumerable.Range(0, 1000).Select(i => new ProductData { ProductId = $"product{i}" })];

        Run1000Times(() => _ = LevelManager.Inst.TotalStars);   // the first calls create records and indexes
        Game.DataController.GetProductData("product999");
        Measurement.Print("adding up the stars of 500 levels, 1,000 times", 50, () => Run1000Times(() => _ = LevelManager.Inst.TotalStars));
        Measurement.Print("finding one of 1,000 saved products, 1,000 times", 50, () => Run1000Times(() => Game.DataController.GetProductData("product999")));

        LevelsPanel panel = null!;
        EngineLog.Sink = static (_, _) => { };   // hides errors about missing level names
        Measurement.Print("opening and laying out a panel with 100 levels", 20, OpenPanel, between: () => { panel.Object.Destroy(); Loop.Frame(1); });

        void OpenPanel()
        {
            panel = (LevelsPanel)ScreenManager.inst.Create(new LevelsPanelScreenData { Levels = levels[..100] })!;
            _ = panel.LevelGroupsContainer.Children[0].Get<UiRect>()!.Size;
        }
    }

    static void Run1000Times(Action work)
    {
        for (int i = 0; i < 1000; i++)
            work();
    }
}
