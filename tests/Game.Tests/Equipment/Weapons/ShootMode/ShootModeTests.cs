using Mirevale.DevTools.Figure;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Weapons;
using Mirevale.LevelObjects.Scripts;
using Mirevale.Stick.Damage;
using Mirevale.Tests.Hud;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Equipment.Weapons.ShootMode;

public class ShootModeTests
{
    static GameSystem Level => GameSystem.inst;
    static SWeaponController Weapons => SPlayer.instance.weapons;
    static SController Figure => SPlayer.instance.controller;
    static SPController Ragdoll => Figure.physicsController;
    static bool Aims => Weapons.state == SWeaponControllerState.shoot;

    /// <summary>He turns as he draws it, and aims backwards for a second.</summary>
    [Fact]
    public void Time_nearly_stops_only_the_arms_move_and_afterwards_he_flies_on_as_he_did()
    {
        using Play play = Fly();
        play.Hold(Key.Right, 0.3);
        play.Press(Key.Right);
        play.Frames(1);
        (Vector2 speed, double began, float health) = (Ragdoll.GetMeanVelocity(), Clock.PhysicsNow, Figure.health);
        play.Hold(Key.F, 0.1);
        play.Wait(0.65);
        Assert.Equal((0.05f, 0), (Clock.Scale, Ragdoll.torque));
        PointAt(play, Shoulder - new Vector2(5, 0));
        play.Wait(1);
        IEnumerable<string> moved = Figure.animationController.animationLimbs.Where((limb, i) =>
            Vector2.Distance(limb.t.ToWorld(Figure.activeAnimation.pToAConvertions[i].relativePosition), Ragdoll.physicsLimbs[i].t.Position) > 0.01f).Select(static limb => limb.limbName);
        Assert.Empty(moved.Except(SUtils.weaponIKLimbs));

        play.Release(Key.Right);
        play.Hold(Key.F, 0.1);
        float gap = 0;
        for (int i = 0; i < 90; i++)
        {
            play.Frames(1);
            gap = Math.Max(gap, Ragdoll.GetGap());
        }
        Assert.Equal((1, true, false), (Clock.Scale, Ragdoll.IsVisible, Figure.animationController.IsVisible));
        Assert.InRange(gap, 0, 0.01f);
        Assert.Equal(health, Figure.health);
        Assert.InRange(Vector2.Distance(speed + Physics.Gravity * (float)(Clock.PhysicsNow - began), Ragdoll.GetMeanVelocity()), 0, 0.1f);
    }

    [Fact]
    public void With_a_weapon_of_arms_length_time_runs_on_until_somebody_is_near_also_as_he_puts_it_away()
    {
        using Play play = Fly();
        WeaponCommands.Take("Chainsaw_0", "None");
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Assert.True(Aims);
        float slowest = 1;
        Weapons.StopShooting();
        for (int i = 0; i < 60; i++)
        {
            play.Frames(1);
            slowest = Math.Min(slowest, Clock.Scale);
        }
        Assert.Equal((false, 1), (Aims, slowest));
    }

    /// <summary>The muzzle lies beside the shoulder, and still the shot goes where the pointer is, with the weapon's upper side up.</summary>
    [Theory]
    [InlineData(6, 1)]
    [InlineData(-6, 1)]
    [InlineData(1.5f, -3)]
    [InlineData(-1.5f, 4)]
    public void The_barrel_follows_the_pointer(float x, float y)
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        (float before, double began) = (Barrel, Clock.RealNow);
        PointAt(play, Shoulder + new Vector2(x, y));
        play.Frames(1);
        Vector2 target = CameraFollow.inst!.ScreenToWorld(Input.Pointer.Position);
        Assert.InRange(MathF.Abs(Geometry.NormalizeAngle(Barrel - before)), 5, 720 * (float)(Clock.RealNow - began) + 1);
        play.Wait(0.5);
        SWeapon weapon = Weapons.currentWeapon!;
        Assert.InRange(MathF.Abs(Vector2.Cross(weapon.shootPoint.Right, target - weapon.shootPoint.Position)), 0, 0.05f);
        Assert.Equal(x < 0, weapon.IsMirrored);

        before = Barrel;
        play.Hold(Key.Left, 0.5);
        Assert.InRange(Geometry.NormalizeAngle(Barrel - before), 25, 35);
    }

    /// <summary>Whoever overshoots has a fine tap again, though the other key is still down.</summary>
    [Fact]
    public void A_tap_turns_the_barrel_finely_and_a_long_press_soon_turns_it_round()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Assert.InRange(Turned(Key.Left, 0.07), 3, 6);
        Assert.InRange(Turned(Key.Left, 1.25), 110, 130);
        play.Press(Key.Left);
        play.Wait(1);
        Assert.InRange(Turned(Key.Right, 0.07), -6, -3);

        float Turned(Key key, double time)
        {
            float before = Barrel;
            play.Hold(key, time);
            return Geometry.NormalizeAngle(Barrel - before);
        }
    }

    /// <summary>While it shows something else, the mouse aims at nothing.</summary>
    [Fact]
    public void A_zone_with_a_view_of_its_own_waits_until_he_has_aimed()
    {
        using Play play = Fly();
        var zone = Assets.Get<Template>("Prefabs/LevelObjects/CameraTrigger")!.Create<CameraTrigger>();
        zone.Object.Scale = new(10);
        zone.Object.Position = new(0, -100);
        play.Wait(0.6);
        play.Hold(Key.F, 0.1);
        zone.Object.Position = Shoulder;
        play.Wait(1);
        Assert.True(CameraFollow.inst!.TempTaskStoped());
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        Assert.False(CameraFollow.inst.TempTaskStoped());
    }

    [Fact]
    public void Whoever_stands_aims_where_he_looks_and_stays_where_he_is_though_he_aims_at_the_floor()
    {
        using Play play = Fly();
        WeaponCommands.Take("Minigun_0", "None");   // long enough to reach it
        play.Until(() => Ragdoll.isGrounded && Ragdoll.GetMeanVelocity().Length() < 0.5f, within: 20);
        play.Hold(Key.Up, 0.1);
        play.Wait(2);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Assert.Equal(0, Geometry.NormalizeAngle(Barrel), 5f);
        Vector2 place = Figure.GetCurrentRootT().Position;
        PointAt(play, place + new Vector2(0.4f, -2));
        play.Wait(1);
        Assert.InRange(Vector2.Distance(place, Figure.GetCurrentRootT().Position), 0, 0.2f);
    }

    [Fact]
    public void Key_button_and_pointer_fire_but_not_the_click_that_drew_the_weapon()
    {
        using Play play = Fly();
        UiRect drawing = GameplayUI.inst.RagdollControls.WeaponButton.Button.Root;
        Vector2 button = drawing.Object.ToWorld(drawing.Rect.Center);
        play.Finger(0, TouchPhase.Began, button);
        play.Wait(0.5);
        int shots = 0;
        Weapons.currentWeapon!.OnShoot += () => shots++;
        play.Wait(0.5);
        play.Finger(0, TouchPhase.Ended, button);
        play.Frames(2);
        Assert.Equal(0, shots);

        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        play.Tap("fire");
        play.Wait(0.5);
        play.Tap(new Vector2(640, 500));
        play.Wait(0.3);
        Assert.Equal((3, 0.05f), (shots, Clock.Scale));
    }

    /// <summary>It lay there before he drew: whoever fires by keys isn't disturbed by it. He spins, and time hardly stands yet.</summary>
    [Theory]
    [InlineData(0.05, 100, 150)]
    [InlineData(1, 100, 150)]
    [InlineData(1, 1000, 500)]
    public void A_short_click_fires_at_the_pointer_though_it_has_not_moved(double after, float x, float y)
    {
        using Play play = Fly();
        var pointer = new Vector2(x, y);
        play.Finger(0, TouchPhase.Moved, pointer);
        play.Hold(Key.Right, 0.5);
        play.Hold(Key.F, 0.05);
        play.Wait(after);
        var misses = new List<float>();
        SceneObject muzzle = Weapons.currentWeapon!.shootPoint;
        Weapons.currentWeapon.OnShoot += () => misses.Add(MathF.Abs(Vector2.Cross(muzzle.Right, CameraFollow.inst!.ScreenToWorld(pointer) - muzzle.Position)));
        play.Finger(0, TouchPhase.Began, pointer);
        play.Finger(0, TouchPhase.Ended, pointer);
        play.Finger(0, TouchPhase.Moved, new(640, 700));   // on to the next
        play.Wait(0.6);
        Assert.InRange(Assert.Single(misses), 0, 0.1f);
    }

    [Fact]
    public void Whoever_holds_the_mouse_already_when_he_draws_fires_there_too()
    {
        using Play play = Fly();
        var pointer = new Vector2(100, 150);
        play.Finger(0, TouchPhase.Moved, pointer);
        play.Finger(0, TouchPhase.Began, pointer);
        play.Press(Key.F);
        play.Until(static () => Weapons.currentWeapon != null);
        SceneObject muzzle = Weapons.currentWeapon!.shootPoint;
        Assert.Equal(WeaponState.none, Weapons.currentWeapon.state);
        float? miss = null;
        Weapons.currentWeapon.OnShoot += () => miss ??= MathF.Abs(Vector2.Cross(muzzle.Right, CameraFollow.inst!.ScreenToWorld(pointer) - muzzle.Position));
        play.Wait(0.6);
        Assert.InRange(miss!.Value, 0, 0.1f);
    }

    [Theory]
    [InlineData("rests on an enemy", true)]
    [InlineData("rests on an enemy behind a button", true)]
    [InlineData("has clicked that button", false)]
    [InlineData("waits where the fire button appears", false)]
    [InlineData("lies where it lay when the level began", false)]
    [InlineData("aimed last time, and hasn't moved since the level began", true)]
    [InlineData("aimed last time, before the keys did", false)]
    public void A_drawn_weapon_points_at_the_pointer_of_players_who_use_it(string pointer, bool aims)
    {
        using Play play = Fly();
        UiRect button = GameplayUI.inst.RagdollControls.RotateRightButton.Root;
        Vector2 place = pointer.Contains("fire") ? new(1190, 90) : pointer.Contains("button") ? button.Object.ToWorld(button.Rect.Center) : new(100, 300);
        play.Finger(0, TouchPhase.Moved, place);
        play.Wait(0.1);
        if (pointer.Contains("clicked"))
            play.Tap(place);
        if (pointer.Contains("aimed"))
        {
            play.Hold(Key.F, 0.1);
            play.Wait(0.5);
            if (pointer.Contains("keys"))
                play.Hold(Key.Left, 0.1);
            play.Hold(Key.F, 0.1);
            play.Wait(1.5);
        }
        if (pointer.Contains("began"))
            PointerAim.BeginLevel();
        play.Hold(Key.F, 0.1);
        play.Wait(0.2);
        if (pointer.Contains("fire"))
            play.Finger(0, TouchPhase.Moved, place + Vector2.One);
        play.Wait(0.3);
        SceneObject muzzle = Weapons.currentWeapon!.shootPoint;
        float miss = MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(CameraFollow.inst!.ScreenToWorld(place) - muzzle.Position) - Barrel));
        Assert.True(miss < 3 == aims, $"It misses the pointer by {miss}°.");
    }

    /// <summary>In metres a second.</summary>
    [Theory]
    [InlineData("Shotgun_1", 1, 5)]
    [InlineData("Gun_0", 10, 0)]
    public void Some_weapons_throw_him_backwards(string weapon, int shots, float recoil)
    {
        using Play play = Fly();
        WeaponCommands.Take(weapon, "None");
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        PointAt(play, Shoulder + new Vector2(5, 0));
        play.Wait(0.3);
        float speed = Ragdoll.GetMeanVelocity().X;
        Weapons.currentWeapon!.OnShoot += () => shots--;
        play.Press(Key.Space);
        play.Until(() => shots == 0);
        play.Release(Key.Space);
        play.WaitGame(0.04);
        Assert.Equal(recoil, speed - Ragdoll.GetMeanVelocity().X, 0.3f);
    }

    [Theory]
    [InlineData("puts it away", true)]
    [InlineData("puts it away when time has already gone on", true)]
    [InlineData("is shot back into a cannon", true)]
    [InlineData("wins", false)]
    [InlineData("runs out of time", false)]
    [InlineData("dies", false)]
    [InlineData("returns", true)]
    [InlineData("respawns", true)]
    public void Whatever_ends_the_flight_ends_the_aiming(string he, bool playsOn)
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(0.4);
        PointAt(play, Shoulder - new Vector2(5, 0));
        play.Until(() => Weapons.currentWeapon!.IsMirrored);   // he looks back, and his hands are on their way
        switch (he)
        {
            case "puts it away": play.Hold(Key.F, 0.05); break;
            case "puts it away when time has already gone on": SlowmotionManager.instance.StopSlowmotion(); goto case "puts it away";
            case "is shot back into a cannon": Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Create<Vehicle>().MountStickRuntime(Figure).Forget(); break;
            case "wins": Level.EndGameplay(GameResult.Win, new()); break;
            case "runs out of time": Level.ShowFailureScreen(GameFailure.OutOfTime, useDelay: false); break;
            case "dies": Figure.Die(); break;
            case "returns": Level.ReturnToCheckpoint(); break;
            case "respawns": Figure.Die(); Level.Respawn(); break;
        }
        play.Frames(1);
        Assert.False(Aims);
        play.Wait(3);
        Assert.Equal((1, null, playsOn), (Clock.Scale, Scenes.First<ControlScreen_Weapon>(), Level.IsPlaying));
        Assert.NotEqual(SCState.shoot_mode, Figure.State.Value);
        Assert.Single(All<SWeapon>());   // the one that he carries
        Assert.NotEqual(Ragdoll.IsVisible, Figure.animationController.IsVisible);
        Assert.False(Figure.animationController.GetLimb("head")!.GetGraphics().Object.Flipped);
        Assert.All(Figure.ikController.ikUnits, static unit => Assert.Equal(1, unit.ikSolver.Weight));
    }

    [Fact]
    public void Whoever_is_shocked_still_holds_his_weapon()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Ragdoll.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 5, stunTime = 1 });
        play.Hold(Key.Left, 0.5);
        Assert.All(Figure.ikController.ikUnits.Where(static unit => SUtils.weaponIKUnits.Contains(unit.ikUnitName)), static hand =>
            Assert.InRange(Vector2.Distance(hand.connectedAnimationLimb.t.ToWorld(hand.defaultLocalPosition), hand.ikSolver.Object.Position), 0, 0.05f));
    }

    [Fact]
    public void He_can_aim_at_what_lies_behind_his_health()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        UiRect bar = GameplayUI.inst.Healthbar.Get<UiRect>()!;
        play.Finger(0, TouchPhase.Moved, bar.Object.ToWorld(bar.Rect.Center));
        play.Frames(2);
        Assert.NotNull(((ControlScreen_Weapon)GameplayUI.inst.CurrentScreen!).Target);
    }

    /// <summary>His next shots are none any more, also where the mouse lies on "Restart".</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_dies_firing_is_told_so_before_a_shot_starts_again(bool clicks)
    {
        using Play play = Fly();
        GameSystem lost = Level;
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        Figure.Die();
        for (int i = 0; i < 6; i++)
        {
            play.Wait(0.45);
            Fire();
        }
        Assert.Equal((lost, true), (Level, ScreenManager.inst.TryGetScreen(typeof(LoseScreen_Default), out _)));
        play.Wait(1);
        Fire();
        play.Until(() => Level != lost);

        void Fire()
        {
            if (clicks)
                play.Tap(new Vector2(0.39f, 0.3f) * App.Size);
            else
                play.Hold(Key.Space, 0.1);
        }
    }

    [Theory]
    [InlineData("flies", true)]
    [InlineData("has a golden one that nobody makes", true)]
    [InlineData("holds something", false)]
    [InlineData("has died", false)]
    [InlineData("has won", false)]
    [InlineData("touched a stage", false)]
    [InlineData("has an unknown weapon", true)]
    [InlineData("must take an unknown weapon", false)]
    public void He_draws_it_only_with_free_hands_in_free_flight(string he, bool draws)
    {
        using Play play = Fly();
        switch (he)
        {
            case "has a golden one that nobody makes": Game.DataController.GetProductData("weapon.Gun_0")!.Variant = ProductVariantType.NewYear; break;
            case "holds something": Ragdoll.TryGrab(Ragdoll.grabLimbs[0], Scenes.Active.Add(new SceneObject("bar", at: Ragdoll.GetMiddleGrabPoint())), Ragdoll.GetMiddleGrabPoint()); break;
            case "has died": Figure.Die(); break;
            case "has won": Level.EndGameplay(GameResult.Win, new()); break;
            case "touched a stage": LevelController.instance.LoadStage(LevelController.instance.InitializationStage); break;
            case "has an unknown weapon":
                Game.DataController.GetShopData(ProductType.Weapon)!.Clear();
                Game.DataController.GetShopData(ProductType.Weapon)!.Add(["weapon.Catapult"]);
                break;
            case "must take an unknown weapon": Level.CurrentLevelInfo.Inventory.ForcedWeapon = new(true, (WeaponType)99); break;
        }
        play.Hold(Key.F, 0.1);
        Assert.Equal((draws, draws), (Aims, GameplayUI.inst.CurrentScreen is ControlScreen_Weapon));
        Assert.NotNull(GameplayUI.inst.CurrentScreen);
    }

    static Vector2 Shoulder => Figure.ikController.armsIKRoot.Position;
    static float Barrel => Geometry.AngleOf(Weapons.currentWeapon!.shootPoint.Right);

    static Play Fly()
    {
        Play play = Playing.Open();
        Playing.Fly(play);
        return play;
    }

    static void PointAt(Play play, Vector2 place) => play.Finger(0, TouchPhase.Moved, CameraFollow.inst!.cam.ToScreen(place));

    static List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        Scenes.All(all, includeInactive: true);
        return all;
    }
}
