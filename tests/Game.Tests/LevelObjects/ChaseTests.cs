using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects.Chase;
using Mirevale.LevelObjects.Chunks;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects;

public class ChaseTests
{
    static BossfightControllerJungle Fight => Scenes.First<BossfightControllerJungle>()!;
    static BossfightVehicle Pursuer => Fight.Pursuer!;

    [Fact]
    public void Whoever_loses_his_life_or_his_way_doesn_t_hold_up_the_chase()
    {
        using Play play = Start();
        BossfightVehicle helper = Pursuer;
        helper.Driver.controller.Die();
        play.Until(static () => Pursuer is HatTruck, within: 10);

        BossfightVehicle truck = Pursuer;
        play.WaitGame(1);
        truck.Vehicle.TakeDamage(new BaseDamageArgs { damage = 50 });
        truck.Vehicle.MainRb.Object.Position -= new Vector2(60, 0);
        play.Until(() => Pursuer != truck && Fight.Lead < 12, within: 10);
        Assert.Equal(Fight.StartBossHealth - 50, Pursuer.Vehicle.Health);
    }

    /// <summary>He falls back after a share, comes back with what is left, and one great hit is as good as many small ones.</summary>
    [Fact]
    public void The_truck_bears_so_much_each_time_until_the_road_ends()
    {
        using Play play = Start();
        MeetTruck(play);
        Hit(200);
        Assert.Equal(400, NextHealth(play));
        Hit(450);
        play.Until(static () => !Scenes.First<MapChunkSystem>()!.Enabled, within: 1);
        play.Until(static () => GameSystem.inst.HasEnded, within: 30);   // he first sees how the one with the hat fares
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_lost_his_car_has_lost(bool isWreck)
    {
        using Play play = Start();
        CarVehicle car = Fight.PlayerCarVehicle;
        if (isWreck)
            car.TakeDamage(new BaseDamageArgs { damage = 1000 });
        else
            car.ClearStick();
        play.Until(static () => GameSystem.inst.HasEnded, within: 10);
        Assert.NotEqual(GameResult.Win, GameSystem.inst.Result);
    }

    [Fact]
    public void Who_never_fires_is_shown_the_key()
    {
        using Play play = Start();
        var controls = (VehicleControlScreen_Chase)GameplayUI.inst.CurrentScreen!;
        Assert.False(controls.WeaponHint.Active);
        play.Until(() => controls.WeaponHint.Active, within: 10);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        Assert.False(controls.WeaponHint.Active);
    }

    /// <summary>Steel hides him, and is shot at in his place. A crest hides both.</summary>
    [Fact]
    public void Foes_shoot_at_whoever_sits_in_a_car()
    {
        using Play play = Start();
        float health = Fight.PlayerCarVehicle.Health + SPlayer.instance.controller.health;
        play.Until(() => Fight.PlayerCarVehicle.Health + SPlayer.instance.controller.health < health, within: 20);
    }

    /// <summary>At full gas, with the first pursuer behind him.</summary>
    static Play Start()
    {
        Play play = Play.Start("Campaign_Jungle_Boss", seed: 1);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Press(Key.Right);
        play.Until(static () => Fight.Pursuer.Exists() && Fight.Lead < 12, within: 20);
        return play;
    }

    static void MeetTruck(Play play)
    {
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is HatTruck && Pursuer.Exists(), within: 10);
        play.WaitGame(1);
    }

    static void Hit(float damage) => Pursuer.Vehicle.TakeDamage(new BaseDamageArgs { damage = damage });

    static float NextHealth(Play play)
    {
        BossfightVehicle before = Pursuer;
        play.Until(() => Pursuer != before && Pursuer.Exists() && Fight.Lead < 12, within: 15);
        MeetTruck(play);
        return Pursuer.Vehicle.Health;
    }
}
