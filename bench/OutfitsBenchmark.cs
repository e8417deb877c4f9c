using System.Diagnostics;
using System.Numerics;
using Engine;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures how much 200 custom outfits slow down the start and the shop.</summary>
class OutfitsBenchmark : IBenchmark
{
    const int OutfitCount = 200;

    public string Budget => "50 ms at startup; 30 ms per frame while the list scrolls";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        byte[] picture = CreatePicture().EncodePng();
        for (int i = 0; i < OutfitCount; i++)
        {
            CustomSkinModel skin = SkinManager.inst.CreateCustomSkinModel();
            _ = Files.Write(SkinManager.GetSkinPath(skin.Id), picture);
        }
        Files.Flush();
        long start = Stopwatch.GetTimestamp();
        new SkinManager().Init();
        Console.WriteLine($"finding {OutfitCount} outfits at startup: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

        ScreenManager.inst.Create(new ShopScreenData());
        ShopScreen shop = Scenes.First<ShopScreen>()!;
        shop.SelectedGroup.Value = ProductType.Skin;
        play.Wait(1);
        Measurement.Print("opening their tab", 1, () =>
        {
            shop.SkinTabs.Select(SkinTabType.Custom);
            Loop.Frame(1 / 60f);
        });
        ScrollView list = shop.CustomSkins.Cards.View;
        float scrolled = 0;
        Measurement.Print("frame while the list scrolls", 600, () =>
        {
            list.Position = new(0, 1 - (scrolled += 1f / 600));
            Loop.Frame(1 / 60f);
        });
    }

    /// <summary>Creates a picture that compresses about as well as a real outfit.</summary>
    static Texture CreatePicture()
    {
        var picture = new Texture(280, 160);
        for (int i = 0; i < picture.Pixels.Length; i++)
            picture.Pixels[i] = new Vector2(i % 280 - 140, i / 280 - 80).Length() is var r && r < 60 ? 0xFF000000 | (uint)(r * 4) << 8 : 0xFFBC6877;
        return picture;
    }
}
