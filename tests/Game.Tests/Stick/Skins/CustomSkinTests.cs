using Mirevale.Editor.Hub;
using Mirevale.Menus.Shop;
using Mirevale.Stick.Skins;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Newtonsoft.Json;

namespace Mirevale.Tests.Stick.Skins;

public class CustomSkinTests
{
    [Fact]
    public void New_player_has_a_permanent_custom_skin()
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsInitialized);
        CustomSkinModel first = Assert.Single(Game.Data.Inventory.CustomSkins);
        Assert.Equal(("My outfit", false, 0), (first.Name, first.CanRemove, first.Data.Parts.Count));
        Game.Localization.SetLanguage("de");
        Assert.Equal("Mein Outfit", first.Name);
        Assert.Same(SkinManager.inst.CustomSkinDefaultPreviewTexture, SkinManager.inst.Skins.Single().PreviewTexture);
    }

    [Fact]
    public void Damaged_custom_skins_can_still_be_worn()
    {
        using Play play = Menu.Open();
        play.AllowError("The preview isn't a valid image.");
        List<CustomSkinModel> models = Game.Data.Inventory.CustomSkins;
        models.AddRange(JsonConvert.DeserializeObject<List<CustomSkinModel>>($$"""
            [
                { "Id": "../save", "Name": null, "Data": { "Parts": [{ "Skin": "Spoon", "BodyPart": "Head" }, { "Skin": "Civilian", "BodyPart": "Legs" }] } },
                { "Name": "{{new string('M', 10_000)}}" }
            ]
            """)!);
        byte[] picture = new Texture(4, 3).EncodePng();
        Files.Write(SkinManager.GetSkinPath(models[0].Id), picture[..(picture.Length / 2)]);
        Files.Write(SkinManager.GetSkinPath(models[2].Id), picture);

        SkinManager manager = Scenes.Active.Add(new SceneObject()).Add(new SkinManager());
        manager.Init();
        ((ShopScreen)ScreenManager.inst.Create(new ShopScreenData())!).ShowCustomSkin(manager.Skins[1]);
        play.Wait(0.5);
        Assert.Equal([("My outfit", 280), ("My outfit", 280), (new string('M', 20), 4)], manager.Skins.Select(static skin => (skin.Model.Name, skin.PreviewTexture.Width)));
        Assert.True(Guid.TryParse(models[1].Id, out _));
        Assert.Equal(SkinType.Civilian, Assert.Single(Game.DataController.EquipedSkin.Value.Parts).Skin);
    }

    /// <summary>Players can choose a skin and close the shop before its preview is taken.</summary>
    [Fact]
    public void No_preview_is_taken_once_the_shop_has_closed()
    {
        using Play play = Menu.Open();
        var shop = (ShopScreen)ScreenManager.inst.Create(new ShopScreenData())!;
        play.Wait(0.5);
        shop.Hide();
        shop.ShowCustomSkin(SkinManager.inst.Skins[0]);
        play.Wait(0.5);
        Assert.False(SkinManager.inst.Skins[0].HasPreviewTexture);
    }

    [Fact]
    public void Closing_the_shop_returns_to_the_custom_skins()
    {
        using Play play = Menu.Open();
        ScreenManager.inst.Create(new CreateScreenData());
        foreach (string button in new[] { "Outfits", "My outfit", "close", "Maps" })
            play.Tap(button, within: 4);
    }

    [Fact]
    public void Previews_are_saved_until_their_skin_is_removed()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data };
        string removed;
        using (Play play = Play.Start(options))
        {
            play.Until(() => Game.IsInitialized);
            foreach (int width in new[] { 4, 5 })
                SkinManager.inst.CreateCustomSkin().SetPreviewTexture(new(width, 3));
            play.Wait(1.5);
            SkinManager.inst.RemoveCustomSkin(removed = SkinManager.inst.Skins[1].Model.Id);
            SkinManager.inst.Skins[1].SetPreviewTexture(new(6, 3));   // the game closes before the next regular save
        }
        using Play next = Play.Start(options);
        next.Until(() => Game.IsInitialized);
        Task pictures = Task.WhenAll(SkinManager.inst.Skins.Select(static skin => skin.Load()));
        next.Until(() => pictures.IsCompleted);
        Assert.Equal([280, 6], SkinManager.inst.Skins.Select(skin => skin.PreviewTexture.Width));
        Assert.DoesNotContain(Game.Data.Inventory.CustomSkins, model => model.Id == removed);
    }
}
