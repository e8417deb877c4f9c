using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Menus.Shop;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Menus.Shop.Outfits;

public class CustomOutfitTests
{
    static ShopScreen Shop => Scenes.First<ShopScreen>()!;
    static string WornSkins => string.Join(' ', Game.DataController.EquipedSkin.Value.Parts.Select(static part => $"{part.Skin}"));

    [Fact]
    public void Custom_outfit_is_saved_and_worn_in_levels()
    {
        using var folder = new TemporaryDataFolder();
        using (Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true }))
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("skin.Stalker")!);
            Open(play);
            CreateOutfit(play, "Captain Bubble");
            Assert.Equal("Civilian Civilian Civilian Civilian", WornSkins);
            Tap(play, "Head");
            play.Hold(Key.Right, 0.1);
            Assert.Equal("Civilian Civilian Civilian Stalker", WornSkins);

            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);
            Assert.Equal((true, false), (Shop.IsOpen, Shop.BodyParts.IsAnySelected));
            play.Hold(Key.Escape, 0.1);
            play.Wait(1.5);
            Assert.NotEqual(true, Scenes.First<ShopScreen>()?.IsOpen);
            Assert.True(File.Exists(Path.Combine(Files.Data, CustomSkinsPanel.SelectedSkinController!.SkinPath)));
            Game.DataManager.Save();
        }
        using Play next = StageLevel.Start(new StartOptions { Scene = "Level01", DataFolder = Files.Data, DeveloperMode = true });
        Assert.Equal(("Captain Bubble", SkinType.Stalker), (CustomSkinsPanel.SelectedSkin!.Name, GameSystem.inst.GetPlayerSkin().GetByPart(BodyPartType.Head).Skin));
    }

    [Fact]
    public void Outfits_can_be_deleted_except_the_first_and_get_unused_names()
    {
        using Play play = Menu.Open();
        Open(play);
        CreateOutfit(play, "Sunday soup");
        Tap(play, "Delete");
        Tap(play, "Delete");
        Assert.Equal(("Civilian Civilian Civilian Civilian", null), (WornSkins, CustomSkinsPanel.SelectedSkin));
        Tap(play, "My outfit");
        Assert.Equal("My outfit", CustomSkinsPanel.SelectedSkin!.Name);
        Assert.Throws<PlayFailedException>(() => play.Tap("Delete"));
        Assert.False(Game.Data.HasProgress());
        Tap(play, "Head");
        play.Hold(Key.Left, 0.1);
        Assert.True(Game.Data.HasProgress());   // editing the default outfit counts as progress
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        CreateOutfit(play, "My outfit 3");
        CreateOutfit(play, name: null);
        Assert.Equal(["My outfit", "My outfit 3", "My outfit 4"], SkinManager.inst.Skins.Select(static skin => skin.Model.Name));
    }

    static void Open(Play play)
    {
        play.Wait(0.3);
        foreach (string button in new[] { "Shop", "Skin", "Your own" })
            Tap(play, button);
    }

    /// <param name="name">Null to accept the suggested name.</param>
    static void CreateOutfit(Play play, string? name)
    {
        Tap(play, "New outfit");
        if (name != null)
            play.Type(name);
        play.Hold(Key.Enter, 0.1);
        play.Wait(0.5);
    }

    static void Tap(Play play, string button)
    {
        play.Tap(button, within: 1);
        play.Wait(0.5);
    }
}
