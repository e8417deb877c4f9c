using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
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

    /// <summary>Incidents that can happen during a chase, each with a condition that is true once the game has dealt with it.</summary>
    static readonly Dictionary<string, (Action<Play> Trigger, Func<bool> IsOver)> Incidents = new()
    {
        ["the motorcyclist is shot"] = (static _ => Pursuer.Driver.controller.Die(), static () => Pursuer is BossTruck),
        ["the truck falls into a gorge"] = (DropTruck, static () => Pursuer is BossTruck { Vehicle.Health: 550 } && Fight.PlayerLead is > 0 and < 12 && Pursuer.Position.Y > -5),
        ["the truck falls into a gorge while the player drives back"] = (DriveBackAndDropTruck, IsTruckBackWithHealthLeft),
        ["the truck falls into a gorge after it has been beaten"] = (BeatAndDropTruck, static () => Pursuer is BossTruck { IsReady: true, IsInvulnerable: true, Position.Y: > -5, Driver.weapons.currentWeapon: null }),
        ["a shot does more damage than the truck has health left"] = (HitHard, static () => !Scenes.First<MapChunkSystem>()!.Enabled),
        ["the player's jeep is wrecked"] = (static _ => Fight.PlayerCarVehicle.TakeDamage(new BaseDamageArgs { damage = 1000 }), HasLost),
        ["the player's jeep is wrecked while aiming"] = (WreckWhileAiming, HasLost),
        ["the player falls off the jeep"] = (static _ => Fight.PlayerCarVehicle.ClearStick(), HasLost),
    };

    public static TheoryData<string> IncidentNames => [.. Incidents.Keys];

    [Theory]
    [MemberData(nameof(IncidentNames))]
    public void The_chase_continues_or_ends_after_every_incident(string incident)
    {
        using Play play = Start();
        Incidents[incident].Trigger(play);
        play.Until(Incidents[incident].IsOver, within: 10);
    }

    /// <summary>The truck retreats after taking enough damage, and returns with the health it has left.</summary>
    [Fact]
    public void The_truck_keeps_its_remaining_health_each_time_it_retreats()
    {
        using Play play = Start();
        MeetTruck(play);
        Hit(200);
        Assert.Equal(400, GetNextTruckHealth(play));
        Hit(450);
        play.Until(static () => !Scenes.First<MapChunkSystem>()!.Enabled, within: 1);
        play.Wait(0.2);
        play.Hold(Key.F, 0.1);   // has to be ignored, because aiming would almost stop time
        play.Until(static () => GameSystem.inst.HasEnded, within: 30);   // the player first gets to see what happens to the driver
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
    }

    /// <summary>The player drives back into the retreating truck.</summary>
    [Fact]
    public void A_retreating_truck_is_harmless_and_disappears_before_the_next_attack()
    {
        using Play play = Start();
        MeetTruck(play);
        BossfightVehicle retreatingTruck = Pursuer;
        play.Release(Key.Right);
        Hit(200);
        play.Press(Key.Left);
        float health = SPlayer.instance.controller.health;
        play.Until(() => retreatingTruck.Position.X > Fight.PlayerCarVehicle.MainRb.Object.Position.X, within: 5);
        Assert.Equal(health, SPlayer.instance.controller.health);
        play.Release(Key.Left);
        Assert.False(retreatingTruck.Driver.weapons.currentWeapon is { IsHeld: true });
        play.Until(() => Pursuer != retreatingTruck && Pursuer.Exists() && Pursuer.IsReady, within: 10);
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is BossTruck, within: 10);
        play.Wait(0.1);
        Assert.False(retreatingTruck.Exists());
    }

    /// <summary>Hits on the driver's hat count as much as hits on the driver. Once the truck retreats, neither does any damage.</summary>
    [Fact]
    public void Shots_at_the_hat_count_but_only_shots_at_the_driver_leave_wounds()
    {
        using Play play = Start();
        MeetTruck(play);
        var truck = (BossTruck)Pursuer;
        SController driver = truck.Driver.controller;
        Assert.Equal((true, false), FireAt(() => truck.Hat.ToWorld(new(0, 1.2f))));
        Assert.Equal((true, true), FireAt(() => driver.GetLimb("spine2").GetTransform().Position));
        Hit(200);
        play.WaitGame(1.2);   // until the driver's last wound has faded
        Assert.Equal((false, false), FireAt(() => driver.GetLimb("spine2").GetTransform().Position));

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
            return (truck.Vehicle.Health < health, driver.physicsController.physicsLimbs.Any(static limb => limb.limbSpriteRenderer.Shader != null));
        }
    }

    [Fact]
    public void Players_who_never_shoot_are_shown_the_key_for_it()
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

    /// <summary>The throttle key also turns the weapon.</summary>
    [Fact]
    public void A_weapon_drawn_at_full_throttle_points_back_until_the_key_is_pressed_again()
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
    public void A_jeep_that_has_stopped_on_a_slope_can_still_climb_it()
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

    /// <summary>Without the copilot, the jeep would roll back into the pursuer.</summary>
    [Fact]
    public void The_copilot_drives_on_after_the_player_has_braked()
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

    /// <summary>The camera has to cope with sudden drops in the road and with the jeep's suspension.</summary>
    [Fact]
    public void The_player_and_the_pursuer_stay_in_view()
    {
        using Play play = Start();
        for (double startTime = Clock.Now; Clock.Now < startTime + 15; play.Frames(1))
        {
            Box view = CameraFollow.inst!.cam.View;
            Assert.True(view.Contains(Pursuer.Position) || Fight.PlayerLead > 12);
            Assert.InRange((Fight.PlayerCarVehicle.MainRb.Object.Position.Y - view.Low.Y) / view.Size.Y, 0.15, 0.55);
        }
    }

    /// <summary>Aiming almost stops time, so the truck has to be visible even if it is still far behind.</summary>
    [Fact]
    public void The_truck_is_in_view_when_the_player_draws_a_weapon()
    {
        using Play play = Start();
        Pursuer.Driver.controller.Die();
        play.Until(static () => Pursuer is BossTruck && Pursuer.Exists() && Fight.PlayerLead < 24, within: 10);
        play.Hold(Key.F, 0.1);
        play.Wait(1.5);
        Assert.True(CameraFollow.inst!.cam.View.Contains(Pursuer.Position - new Vector2(2, 0)));
    }

    /// <summary>The car shields the player and takes the damage instead. Hills can shield both.</summary>
    [Fact]
    public void Enemies_shoot_at_players_in_cars()
    {
        using Play play = Start();
        float health = Fight.PlayerCarVehicle.Health + SPlayer.instance.controller.health;
        play.Until(() => Fight.PlayerCarVehicle.Health + SPlayer.instance.controller.health < health, within: 20);
    }

    /// <summary>Players end up driving backwards when they try to ram the pursuer.</summary>
    [Theory]
    [InlineData("Campaign_Jungle_Road", 0)]
    [InlineData("Campaign_Jungle_Boss", 0)]
    [InlineData("Campaign_Jungle_Boss", 40)]
    public void Driving_backwards_leads_to_the_cliff_at_the_start_of_the_road(string level, double secondsAhead)
    {
        using Play play = Play.Start(level);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        SPlayer.instance.controller.life.isInvulnerable = true;   // it's a long drive under fire
        Scenes.First<ChaseController>()!.PlayerCarVehicle.EnableDamage(false);
        play.Hold(Key.Right, secondsAhead);
        play.Press(Key.Left);
        play.Until(static () => SController.PlayerFigure!.GetCurrentRootT().Position.X < -30, within: 120);
        play.Wait(5);
        Assert.InRange(SController.PlayerFigure!.GetCurrentRootT().Position.Y, 0, 3);
    }

    /// <summary>There is no room for the truck behind a player at the start of the road.</summary>
    [Fact]
    public void At_the_start_of_the_road_the_truck_attacks_from_the_front()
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

    /// <summary>Starts the boss level at full throttle, with the first pursuer close behind.</summary>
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
        DropIntoGorge();
    }

    /// <summary>Drives back past the point where the truck appeared, then drops the truck.</summary>
    static void DriveBackAndDropTruck(Play play)
    {
        MeetTruck(play);
        float startX = Fight.PlayerCarVehicle.MainRb.Object.Position.X;
        play.Release(Key.Right);
        play.Press(Key.Left);
        play.Until(() => Fight.PlayerCarVehicle.MainRb.Object.Position.X < startX - 50, within: 30);
        DropIntoGorge();
    }

    static bool IsTruckBackWithHealthLeft()
    {
        Assert.InRange(Scenes.First<BossBar>()!.RemainingHealth.Get<UiRect>()!.AnchorHigh.X, 0, 1);
        return Fight.PlayerLead is > 0 and < 30 && Pursuer is { IsReady: true, Position.Y: > -5 };
    }

    static void DropIntoGorge()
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
        DropIntoGorge();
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

    static float GetNextTruckHealth(Play play)
    {
        BossfightVehicle previousPursuer = Pursuer;
        play.Until(() => Pursuer != previousPursuer && Pursuer.Exists() && Fight.PlayerLead < 12, within: 15);
        MeetTruck(play);
        return Pursuer.Vehicle.Health;
    }
}
