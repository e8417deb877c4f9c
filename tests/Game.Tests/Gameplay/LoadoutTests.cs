using Mirevale.Data.Content;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Progression.Levels;

namespace Mirevale.Tests.Gameplay;

public class LoadoutTests
{
    [Fact]
    public void Levels_can_replace_the_players_equipment()
    {
        using Play play = Play.Start("Test_Objectives");
        ContentManager content = Game.contentManager;
        content.WeaponInfos.Add(new() { Type = WeaponType.Assault_Rifle_0 });
        content.AllProductsInfo.Add(content.WeaponInfos[^1]);
        content.StuntInfos.AddRange(new StuntInfoSO { Name = "roll" }, new StuntInfoSO { Name = "wave" });
        PlayerInventory inventory = GameSystem.inst.CurrentLevelInfo.Inventory;
        Assert.Equal(WeaponType.Gun_0, GameSystem.inst.GetPlayerWeapon(out _)!.Type);
        Assert.Equal(Game.DataController.GetEquipedStunts(), GameSystem.inst.GetEquipedStunts());
        Loadout.TryAddProductToSelect(content.WeaponInfos.Find(static info => info.Type == WeaponType.None)!);
        Assert.Equal(WeaponType.Gun_0, GameSystem.inst.GetPlayerWeapon(out _)!.Type);   // this level has enemies to beat, so players can't leave without a weapon

        inventory.ForcedWeapon = new(true, WeaponType.Assault_Rifle_0);
        inventory.ForcedStunts = ["wave", "unknown"];
        Assert.Equal(WeaponType.Assault_Rifle_0, GameSystem.inst.GetPlayerWeapon(out _)!.Type);
        Assert.Equal("wave", GameSystem.inst.GetEquipedStunts().Single().StuntName);
    }

    /// <summary>Cheats must have no effect in levels the player hasn't beaten yet.</summary>
    [Theory]
    [InlineData(LevelType.parkour, 1, true)]
    [InlineData(LevelType.parkour, 0, false)]
    [InlineData(LevelType.tutorial, 1, false)]
    [InlineData(LevelType.Minigame, 1, false)]
    public void Cheats_only_work_in_levels_already_beaten(LevelType type, int wins, bool areEnabled)
    {
        using Play play = Play.Start();
        Game.contentManager.LevelInfos.Find(level => level.Id == "Test_Objectives")!.levelType = type;
        LevelManager.Inst.GetLevelData("Test_Objectives").Wins = wins;
        Physics.Gravity = default;
        Game.DataController.SetCheats(new() { Enabled = true, Gravity = false, TimeScale = 0.5f, Mutations = true });
        Game.LoadLevel("Test_Objectives").Forget();
        play.Until(() => GameSystem.inst.Exists() && Game.gameMode is { IsRunning: true });
        Assert.Equal(areEnabled, Game.DataController.GetCheats().Enabled);
        Assert.Equal((areEnabled ? 0 : -9.81f, areEnabled ? 0.5f : 1), (Physics.Gravity.Y, Clock.Scale));
        Assert.Equal(areEnabled, Scenes.First<SEnemy>()!.controller.AppliedMutations);

        Game.DataController.EnableCheats(false);
        Assert.Equal((-9.81f, 1), (Physics.Gravity.Y, Clock.Scale));
    }
}
