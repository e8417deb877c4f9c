using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Chase;
using Mirevale.LevelObjects.Chunks;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Chase;

public class ChaseTests
{
    static BossfightControllerJungle Fight => Scenes.First<BossfightControllerJungle>()!;
    static BossfightVehicle Pursuer => Fight.Pursuer!;

    /// <summary>What befalls somebody, and what comes of it.</summary>
    static readonly Dictionary<string, (Action<Play> Happens, Func<bool> IsOver)> Fates = new()
    {
        ["the one on the motorcycle is shot"] = (static _ => Pursuer.Driver.controller.Die(), static () => Pursuer is BossTruck),
        ["the truck falls into a gorge"] = (DropTruck, static () => Pursuer is BossTruck { Vehicle.Health: 550 } && Fight.PlayerLead is > 0 and < 12 && Pursuer.Position.Y > -5),
        ["the truck falls into a gorge while he drives back"] = (DriveBackAndDropTruck, IsBackWithinHisBar),
        ["the truck falls into a gorge after it has had enough"] = (BeatAndDropTruck, static () => Pursuer is BossTruck { IsReady: true, IsInvulnerable: true, Position.Y: > -5, Driver.weapons.currentWeapon: null }),
        ["the truck has 400 left, and one shot takes 450"] = (HitHard, static () => !Scenes.First<MapChunkSystem>()!.Enabled),
        ["his jeep is a wreck"] = (static _ => Fight.PlayerCarVehicle.TakeDamage(new BaseDamageArgs { damage = 1000 }), HasLost),
        ["his jeep is a wreck while he aims"] = (WreckWhileAiming, HasLost),
        ["he falls off his jeep"] = (static _ => Fight.PlayerCarVehicle.ClearStick(), HasLost),
    };

    public static TheoryData<string> NamesOfFates => [.. Fates.Keys];

    [Theory]
    [MemberData(nameof(NamesOfFates))]
    public void Whatever_happens_the_chase_goes_on_or_ends(string fate)
    {
        using Play play = Start();
        Fates[fate].Happens(play);
        play.Until(Fates[fate].IsOver, within: 10);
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
        play.Wait(0.2);
        play.Hold(Key.F, 0.1);   // if he could still aim, time would nearly stand still
        play.Until(static () => GameSystem.inst.HasEnded, within: 30);   // he first sees how the one with the hat fares
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
    }

    /// <summary>Though the player drives back through him.</summary>
    [Fact]
    public void The_truck_that_falls_back_hurts_nobody_and_is_gone_when_it_comes_again()
    {
        using Play play = Start();
        MeetTruck(play);
        BossfightVehicle beaten = Pursuer;
        play.Release(Key.Right);
        Hit(200);
        play.Press(Key.Left);
        float health = SPlayer.instance.controller.health;
        play.Until(() => beaten.Position.X > Fight.PlayerCarVehicle.MainRb.Object.Position.X, within: 5);
        Assert.Equal(health, SPlayer.instance.controller.health);
        play.Release(Key.Left);
        Assert.False(beaten.Driver.weapons.currentWeapon is { IsHeld: true });
        play.Until(() => Pursuer != beaten && Pursuer.Exists() && Pursuer.IsReady, within: 10);
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is BossTruck, within: 10);
        play.Wait(0.1);
        Assert.False(beaten.Exists());
    }

    /// <summary>His hat is as good a target as he is, but only he is wounded. Once he falls back neither happens.</summary>
    [Fact]
    public void A_shot_counts_where_it_hits_or_glances_off()
    {
        using Play play = Start();
        MeetTruck(play);
        var truck = (BossTruck)Pursuer;
        SController owner = truck.Driver.controller;
        Assert.Equal((true, false), FireAt(() => truck.Hat.ToWorld(new(0, 1.2f))));
        Assert.Equal((true, true), FireAt(() => owner.GetLimb("spine2").GetTransform().Position));
        Hit(200);
        play.WaitGame(1.2);   // his last wound has faded
        Assert.Equal((false, false), FireAt(() => owner.GetLimb("spine2").GetTransform().Position));

        (bool Counts, bool Wounds) FireAt(Func<Vector2> target)
        {
            float health = truck.Vehicle.Health;
            play.Release(Key.Right);
            play.Hold(Key.F, 0.1);
            play.Wait(0.5);
            play.Finger(0, TouchPhase.Moved, CameraFollow.inst!.cam.ToScreen(target()));
            play.Wait(0.2);
            play.Hold(Key.Space, 0.4);
            play.Hold(Key.F, 0.1);
            return (truck.Vehicle.Health < health, owner.physicsController.physicsLimbs.Any(static limb => limb.limbSpriteRenderer.Shader != null));
        }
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

    /// <summary>The gas is the key that turns the weapon, too.</summary>
    [Fact]
    public void Who_draws_his_weapon_at_full_gas_aims_back_until_he_presses_the_key_anew()
    {
        using Play play = Start();
        play.Hold(Key.F, 0.1);
        play.Wait(1.5);
        SceneObject barrel = SPlayer.instance.weapons.currentWeapon!.shootPoint;
        Assert.InRange(barrel.Right.X, -1, -0.9f);
        play.Release(Key.Right);
        play.Hold(Key.Right, 1.5);
        Assert.InRange(barrel.Right.X, -0.3f, 1);
    }

    [Fact]
    public void Whoever_has_stopped_on_a_slope_gets_up_it()
    {
        using Play play = Play.Start("Campaign_Jungle_Road");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Press(Key.Right);
        var jeep = (CarVehicle)SPlayer.instance.controller.CurrentVehicle!;
        play.Until(() => jeep.MainRb.Object.Position.X > 72, within: 20);
        play.Release(Key.Right);
        play.Press(Key.Left);
        play.Until(() => jeep.MainRb.Velocity.X <= 0);
        play.Release(Key.Left);
        play.Press(Key.Right);
        play.Until(() => jeep.MainRb.Object.Position.X > 90, within: 8);
    }

    /// <summary>He would roll backwards into whoever follows him.</summary>
    [Fact]
    public void After_a_brake_his_friend_drives_on()
    {
        using Play play = Start();
        play.Release(Key.Right);
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        play.Hold(Key.F, 0.1);
        play.Hold(Key.Left, 3);
        Assert.InRange(Fight.PlayerCarVehicle.MainRb.Velocity.X, -20, 1);
        play.Until(static () => Fight.PlayerCarVehicle.MainRb.Velocity.X > 5);
    }

    /// <summary>The road before him may fall away, and his springs may give way.</summary>
    [Fact]
    public void He_and_whoever_follows_him_stay_in_view()
    {
        using Play play = Start();
        for (double begin = Clock.Now; Clock.Now < begin + 15; play.Frames(1))
        {
            Box view = CameraFollow.inst!.cam.View;
            Assert.True(view.Contains(Pursuer.Position) || Fight.PlayerLead > 12);
            Assert.InRange((Fight.PlayerCarVehicle.MainRb.Object.Position.Y - view.Low.Y) / view.Size.Y, 0.15, 0.55);
        }
    }

    /// <summary>Time nearly stands still then, and the truck is still far behind.</summary>
    [Fact]
    public void Whoever_draws_his_weapon_as_the_truck_comes_sees_it()
    {
        using Play play = Start();
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is BossTruck && Pursuer.Exists() && Fight.PlayerLead < 24, within: 10);
        play.Hold(Key.F, 0.1);
        play.Wait(1.5);
        Assert.True(CameraFollow.inst!.cam.View.Contains(Pursuer.Position - new Vector2(2, 0)));
    }

    /// <summary>Steel hides him, and is shot at in his place. A crest hides both.</summary>
    [Fact]
    public void Foes_shoot_at_whoever_sits_in_a_car()
    {
        using Play play = Start();
        float health = Fight.PlayerCarVehicle.Health + SPlayer.instance.controller.health;
        play.Until(() => Fight.PlayerCarVehicle.Health + SPlayer.instance.controller.health < health, within: 20);
    }

    /// <summary>As somebody does who wants to ram whoever follows him.</summary>
    [Theory]
    [InlineData("Campaign_Jungle_Road", 0)]
    [InlineData("Campaign_Jungle_Boss", 0)]
    [InlineData("Campaign_Jungle_Boss", 40)]
    public void Whoever_drives_backwards_comes_to_the_cliff_where_the_road_begins(string level, double secondsAhead)
    {
        using Play play = Play.Start(level);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        SPlayer.instance.controller.life.isInvulnerable = true;   // it's a long way, and he is shot at
        Scenes.First<ChaseController>()!.PlayerCarVehicle.EnableDamage(false);
        play.Hold(Key.Right, secondsAhead);
        play.Press(Key.Left);
        play.Until(static () => SController.PlayerFigure!.GetCurrentRootT().Position.X < -30, within: 120);
        play.Wait(5);
        Assert.InRange(SController.PlayerFigure!.GetCurrentRootT().Position.Y, 0, 3);
    }

    /// <summary>Nobody fits in behind him there.</summary>
    [Fact]
    public void Whoever_stands_where_the_road_begins_is_attacked_from_ahead()
    {
        using Play play = Play.Start("Campaign_Jungle_Boss");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Press(Key.Left);
        play.Until(static () => SController.PlayerFigure!.GetCurrentRootT().Position.X < -30, within: 60);
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is BossTruck { IsReady: true }, within: 10);
        BossfightVehicle truck = Pursuer;
        float health = SPlayer.instance.controller.health;
        play.Until(() => SPlayer.instance.controller.health < health, within: 15);
        Assert.Same(truck, Pursuer);
        Assert.InRange(Fight.PlayerLead, -12, -4);
    }

    /// <summary>At full gas, with the first pursuer behind him.</summary>
    static Play Start()
    {
        Play play = Play.Start("Campaign_Jungle_Boss", seed: 1);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Press(Key.Right);
        play.Until(static () => Fight.Pursuer.Exists() && Fight.PlayerLead < 12, within: 20);
        return play;
    }

    static void MeetTruck(Play play)
    {
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is BossTruck && Pursuer.Exists(), within: 10);
        play.WaitGame(1);
    }

    static void DropTruck(Play play)
    {
        MeetTruck(play);
        Hit(50);
        Sink();
    }

    /// <summary>To where he was before it came.</summary>
    static void DriveBackAndDropTruck(Play play)
    {
        MeetTruck(play);
        float place = Fight.PlayerCarVehicle.MainRb.Object.Position.X;
        play.Release(Key.Right);
        play.Press(Key.Left);
        play.Until(() => Fight.PlayerCarVehicle.MainRb.Object.Position.X < place - 50, within: 30);
        Sink();
    }

    static bool IsBackWithinHisBar()
    {
        Assert.InRange(Scenes.First<BossBar>()!.Remaining.Get<UiRect>()!.AnchorHigh.X, 0, 1);
        return Fight.PlayerLead is > 0 and < 30 && Pursuer is { IsReady: true, Position.Y: > -5 };
    }

    static void Sink()
    {
        var truck = (CarVehicle)Pursuer.Vehicle;
        foreach (Body part in truck.Wheels.Select(static wheel => wheel.Rb).Append(truck.MainRb))
            part.Object.Position -= new Vector2(10, 25);
    }

    static void BeatAndDropTruck(Play play)
    {
        MeetTruck(play);
        Hit(550);
        play.Wait(0.2);
        Sink();
    }

    static void HitHard(Play play)
    {
        MeetTruck(play);
        Pursuer.Vehicle.SetHealth(400);
        Hit(450);
    }

    static void WreckWhileAiming(Play play)
    {
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Fight.PlayerCarVehicle.TakeDamage(new BaseDamageArgs { damage = 1000 });
    }

    static bool HasLost() => GameSystem.inst is { HasEnded: true, Result: not GameResult.Win };

    static void Hit(float damage) => Pursuer.Vehicle.TakeDamage(new BaseDamageArgs { damage = damage });

    static float NextHealth(Play play)
    {
        BossfightVehicle before = Pursuer;
        play.Until(() => Pursuer != before && Pursuer.Exists() && Fight.PlayerLead < 12, within: 15);
        MeetTruck(play);
        return Pursuer.Vehicle.Health;
    }
}
