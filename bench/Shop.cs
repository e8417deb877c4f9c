using Engine;
using Mirevale.Core;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>A player who tries on everything.</summary>
class Shop : IBench
{
    public string Budget => "opened 60 ms, later 20; another group 12 ms; a press 10 ms; a frame 0.05 ms; nothing left behind after 500 presses";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);
        Measure.Print("a frame of the menu", 200, static () => Loop.Frame(1 / 60f));
        Measure.Print("opened for the first time", 1, Open);
        play.Wait(2);
        Measure.Print("a frame of the open shop", 200, static () => Loop.Frame(1 / 60f));
        Close();
        Measure.Print("opened again", 10, Open, between: Close);
        Open();

        ShopScreen shop = Scenes.First<ShopScreen>()!;
        ProductType[] groups = [ProductType.Weapon, ProductType.Skin, ProductType.Stunt, ProductType.Gadget, ProductType.Vehicle];
        foreach (ProductType group in groups)
        {
            shop.SelectedGroup.Value = group;
            play.Wait(2);    // it prepares what may be pressed
        }
        int turn = 0;
        Measure.Print("another group", 20, () => shop.SelectedGroup.Value = groups[turn++ % groups.Length], between: static () => Loop.Frame(1 / 60f));

        string[] products = [.. Game.contentManager.AllProductsInfo.Where(product => groups.Contains(product.ProductType) && product.DisplayInShop).OrderBy(static product => product.ProductType).Select(static product => product.ProductId)];
        foreach (string product in products.Append(products[0]))
            Press(product);
        int objects = GameCommands.ObjectCount;
        Measure.Print("a press on a card", 500, () => shop.Choose(products[turn++ % products.Length]), between: static () => Loop.Frame(1 / 60f));
        Press(products[0]);
        Console.WriteLine($"objects: {objects} before, {GameCommands.ObjectCount} after 500 presses");

        void Close()
        {
            Scenes.First<ShopScreen>()!.Hide();
            play.Wait(0.5);
        }

        void Press(string product)
        {
            shop.Choose(product);
            Loop.Frame(1 / 60f);
        }
    }

    static void Open()
    {
        ScreenManager.inst.Create(new ShopScreenData());
        Loop.Frame(1 / 60f);
    }
}
