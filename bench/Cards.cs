using Engine;
using Mirevale.Core;
using Mirevale.Economy.Products;
using Mirevale.Menus.Levels;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>What the menu asks of a player with many levels and products, and the panel of 100 levels.</summary>
class Cards : IBench
{
    public string Budget => "a thousand sums or searches 50 ms, 0 bytes; the panel 30 ms";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);
        var easy = Assets.Get<SO_LevelDifficulty>("Levels/_Dfficulties/Easy");
        List<LevelInfo> levels = [.. Enumerable.Range(0, 500).Select(i => new LevelInfo { Name = $"Bench{i}", levelType = LevelType.parkour, difficulty = easy, IconSpriteName = "Level01" })];
        Game.contentManager.LevelInfos = [.. levels];
        Game.Data.Inventory.Products = [.. Enumerable.Range(0, 1000).Select(i => new ProductData { ProductId = $"product{i}" })];

        Repeat(() => _ = LevelManager.Inst.TotalStars);   // the first questions make records and indexes
        Game.DataController.GetProductData("product999");
        Measure.Print("a thousand sums of the stars of 500 levels", 50, () => Repeat(() => _ = LevelManager.Inst.TotalStars));
        Measure.Print("a thousand saved products found among 1,000", 50, () => Repeat(() => Game.DataController.GetProductData("product999")));

        LevelsPanel panel = null!;
        EngineLog.Sink = static (_, _) => { };   // the levels have no names
        Measure.Print("a panel of 100 levels, from the call to its layout", 20, Open, between: () => { panel.Object.Destroy(); Loop.Frame(1); });

        void Open()
        {
            panel = (LevelsPanel)ScreenManager.inst.Create(new LevelsPanelScreenData { Levels = levels[..100] })!;
            _ = panel.LevelGroupsContainer.Children[0].Get<UiRect>()!.Size;
        }
    }

    static void Repeat(Action work)
    {
        for (int i = 0; i < 1000; i++)
            work();
    }
}
