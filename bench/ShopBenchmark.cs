using Engine;
using Mirevale.Core;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures trying on everything in the shop.</summary>
class ShopBenchmark : IBenchmark
{
    public string Budget => "60 ms to open the first time, then 20 ms; 12 ms to switch to another group; 10 ms per click on a card; 0.05 ms per frame; no objects left over after 500 clicks";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        Measurement.Print("frame of the menu", 200, static () => Loop.Frame(1 / 60f));
        Measurement.Print("opening the shop for the first time", 1, OpenShop);
        play.Wait(2);
        Measurement.Print("frame of the shop", 200, static () => Loop.Frame(1 / 60f));
        Close();
        Measurement.Print("opening it again", 10, OpenShop, between: Close);
        OpenShop();

        ShopScreen shop = Scenes.First<ShopScreen>()!;
        ProductType[] groups = [ProductType.Weapon, ProductType.Skin, ProductType.Stunt, ProductType.Gadget, ProductType.Vehicle];
        foreach (ProductType group in groups)
        {
            shop.SelectedGroup.Value = group;
            play.Wait(2);   // lets the shop prepare the group's products
        }
        int pressCount = 0;
        Measurement.Print("switching to another group", 20, () => shop.SelectedGroup.Value = groups[pressCount++ % groups.Length], between: static () => Loop.Frame(1 / 60f));

        string[] products = [.. Game.contentManager.AllProductsInfo.Where(product => groups.Contains(product.ProductType) && product.DisplayInShop).OrderBy(static product => product.ProductType).Select(static product => product.ProductId)];
        foreach (string product in products.Append(products[0]))
            Press(product);
        int objects = Measurement.CountObjects();
        Measurement.Print("click on a card", 500, () => shop.ChooseProduct(products[pressCount++ % products.Length]), between: static () => Loop.Frame(1 / 60f));
        Press(products[0]);
        Console.WriteLine($"objects: {objects} before, {Measurement.CountObjects()} after 500 clicks");

        void Close()
        {
            Scenes.First<ShopScreen>()!.Hide();
            play.Wait(0.5);
        }

        void Press(string product)
        {
            shop.ChooseProduct(product);
            Loop.Frame(1 / 60f);
        }
    }

    static void OpenShop()
    {
        ScreenManager.inst.Create(new ShopScreenData());
        Loop.Frame(1 / 60f);
    }
}
