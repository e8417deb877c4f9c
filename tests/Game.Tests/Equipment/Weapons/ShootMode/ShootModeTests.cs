using Mirevale.DevTools.Figure;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Weapons;
using Mirevale.LevelObjects.Scripts;
using Mirevale.Stick.Damage;
using Mirevale.Tests.Hud;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Equipment.Weapons.ShootMode;

public class ShootModeTests
{
    static GameSystem Level => GameSystem.inst;
    static SWeaponController Weapons => SPlayer.instance.weapons;
    static SController Figure => SPlayer.instance.controller;
    static SPController Ragdoll => Figure.physicsController;
    static bool IsAiming => Weapons.state == SWeaponControllerState.shoot;

    /// <summary>The player draws the weapon while spinning, then aims backwards for a second.</summary>
    [Fact]
    public void Aiming_almost_stops_time_and_does_not_affect_the_flight()
    {
        using Play play = Fly();
        play.Hold(Key.Right, 0.3);
        play.Press(Key.Right);
        play.Frames(1);
        (Vector2 speed, double startTime, float health) = (Ragdoll.GetMeanVelocity(), Clock.PhysicsNow, Figure.health);
        play.Hold(Key.F, 0.1);
        play.Wait(0.65);
        Assert.Equal((0.05f, 0), (Clock.Scale, Ragdoll.torque));
        PointAt(play, Shoulder - new Vector2(5, 0));
        play.Wait(1);
        IEnumerable<string> movedLimbs = Figure.animationController.animationLimbs.Where((limb, i) =>
            Vector2.Distance(limb.t.ToWorld(Figure.activeAnimation.pToAConvertions[i].relativePosition), Ragdoll.physicsLimbs[i].t.Position) > 0.01f).Select(static limb => limb.limbName);
        Assert.Empty(movedLimbs.Except(SUtils.weaponIKLimbs));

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
        Assert.InRange(Vector2.Distance(speed + Physics.Gravity * (float)(Clock.PhysicsNow - startTime), Ragdoll.GetMeanVelocity()), 0, 0.1f);
    }

    [Fact]
    public void Short_weapons_only_slow_time_near_a_target()
    {
        using Play play = Fly();
        WeaponCommands.Take("Chainsaw_0", "None");
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Assert.True(IsAiming);
        float minTimeScale = 1;
        Weapons.StopShooting();
        for (int i = 0; i < 60; i++)
        {
            play.Frames(1);
            minTimeScale = Math.Min(minTimeScale, Clock.Scale);
        }
        Assert.Equal((false, 1), (IsAiming, minTimeScale));
    }

    /// <summary>In slow motion, the recoil of many shots adds up. Weapons that are put away after a shot are drawn again.</summary>
    [Fact]
    public void No_weapon_keeps_the_player_in_the_air()
    {
        using Play play = Fly();
        Level.CurrentLevelInfo.modificators.AimingPace = 0.1f;
        var heights = new Dictionary<string, float>();
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.Where(static info => info.GetTemplate(ProductVariantType.None)?.Sample.Get<SWeapon>() is { useKickbackOnOwner: true }))
        {
            WeaponCommands.Take(info.StoredWeaponName, "None");
            Vector2 offset = new(0, 200 - Shoulder.Y);
            Ragdoll.LimbsRbAction(limb => (limb.Velocity, limb.Object.Position) = (default, limb.Object.Position + offset));
            for (double end = Clock.Now + 4; Clock.Now < end; play.Hold(Key.Space, 0.2))
            {
                if (!IsAiming)
                    play.Hold(Key.F, 0.1);
                PointAt(play, Shoulder - new Vector2(0, 2 * MathF.Sign(Weapons.currentWeapon?.kickBackForce ?? 1)));
            }
            heights[info.StoredWeaponName] = Shoulder.Y;
            play.Hold(Key.F, 0.1);
        }
        Assert.All(heights, static weapon => Assert.InRange(weapon.Value, 100, 199));
    }

    /// <summary>Recoil can only lift the player so far, but that limit must not affect the next attempt, nor steering without gravity.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Recoil_lifts_the_player_again_after_a_return_or_without_gravity(bool returns)
    {
        using Play play = Fly();
        WeaponCommands.Take("Shotgun_1", "None");
        Assert.InRange(FireDown(), 9, 12);
        Assert.InRange(FireDown(), 0, 5);
        if (returns)
        {
            play.Hold(Key.R, 0.1);
            play.Until(static () => LevelController.instance.CurrentStage.Value != null);
            TestLevel.LaunchPlayer(play);
        }
        else
            Physics.Gravity = default;
        Assert.InRange(FireDown(), 9, 20);

        float FireDown()
        {
            play.Hold(Key.F, 0.1);
            (float speed, double startTime) = (Ragdoll.GetMeanVelocity().Y, Clock.Now);
            for (; Clock.Now < startTime + 0.5; play.Hold(Key.Space, 0.1))
                PointAt(play, Shoulder - new Vector2(0, 2));
            float lift = Ragdoll.GetMeanVelocity().Y - speed - Physics.Gravity.Y * (float)(Clock.Now - startTime);
            play.Hold(Key.F, 0.1);
            return lift;
        }
    }

    /// <summary>Shots must hit the pointer even though the barrel isn't level with the shoulder, and the weapon must never be upside down.</summary>
    [Theory]
    [InlineData(6, 1)]
    [InlineData(-6, 1)]
    [InlineData(1.5f, -3)]
    [InlineData(-1.5f, 4)]
    public void Barrel_follows_the_pointer(float x, float y)
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        (float before, double startTime) = (BarrelAngle, Clock.RealNow);
        PointAt(play, Shoulder + new Vector2(x, y));
        play.Frames(1);
        Vector2 target = CameraFollow.inst!.ScreenToWorld(Input.Pointer.Position);
        Assert.InRange(MathF.Abs(Geometry.NormalizeAngle(BarrelAngle - before)), 5, 720 * (float)(Clock.RealNow - startTime) + 1);
        play.Wait(0.5);
        SWeapon weapon = Weapons.currentWeapon!;
        Assert.InRange(MathF.Abs(Vector2.Cross(weapon.shootPoint.Right, target - weapon.shootPoint.Position)), 0, 0.05f);
        Assert.Equal(x < 0, weapon.IsMirrored);

        before = BarrelAngle;
        play.Hold(Key.Left, 0.5);
        Assert.InRange(Geometry.NormalizeAngle(BarrelAngle - before), 25, 35);
    }

    /// <summary>Neither gravity nor the player's own speed may make them miss.</summary>
    [Theory]
    [InlineData("Snowball_0", "None", 9, -4)]
    [InlineData("Snowball_0", "NewYear", 9, 2)]
    [InlineData("Grenade_Launcher_0", "None", -5, -3)]
    public void Projectiles_fly_to_the_pointer(string weapon, string variant, float x, float y)
    {
        using Play play = Fly();
        WeaponCommands.Take(weapon, variant);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Vector2 target = Shoulder + new Vector2(x, y);
        PointAt(play, target);
        play.Wait(0.5);
        Weapons.currentWeapon!.spreadAngle = 0;
        play.Hold(Key.Space, 0.1);
        play.Until(() => Vector2.Distance(Scenes.First<FlightTimeout>()!.Object.Position, target) < 0.3f, within: 5);
    }

    /// <summary>The opposite key must start at the initial speed again, even while the first key is still held.</summary>
    [Fact]
    public void Barrel_turns_faster_the_longer_a_key_is_held()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Assert.InRange(GetTurnedAngle(Key.Left, 0.07), 3, 6);
        Assert.InRange(GetTurnedAngle(Key.Left, 1.25), 110, 130);
        play.Press(Key.Left);
        play.Wait(1);
        Assert.InRange(GetTurnedAngle(Key.Right, 0.07), -6, -3);

        float GetTurnedAngle(Key key, double time)
        {
            float before = BarrelAngle;
            play.Hold(key, time);
            return Geometry.NormalizeAngle(BarrelAngle - before);
        }
    }

    [Theory]
    [InlineData(4, Key.Up, Key.Down)]
    [InlineData(-4, Key.W, Key.S)]
    public void Barrel_can_be_raised_and_lowered_whichever_way_it_points(float x, Key raise, Key lower)
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        PointAt(play, Shoulder + new Vector2(x, 0));
        play.Wait(0.5);
        Assert.InRange(GetRise(raise), 20, 40);
        Assert.InRange(GetRise(lower), -40, -20);

        float GetRise(Key key)
        {
            float before = BarrelAngle;
            play.Hold(key, 0.5);
            return Geometry.NormalizeAngle(BarrelAngle - before) * MathF.Sign(x);
        }
    }

    [Fact]
    public void Up_raises_the_aim_even_while_the_weapon_is_being_drawn()
    {
        using Play play = Fly();
        play.Hold(Key.Right, 0.3);
        play.Hold(Key.F, 0.07);
        float aim = Weapons.weaponIK.AimAngle;
        Assert.True(MathF.Abs(aim) < 80 && MathF.Abs(BarrelAngle) > 90);   // the barrel still points backwards
        play.Hold(Key.Up, 0.5);
        Assert.InRange(Geometry.NormalizeAngle(Weapons.weaponIK.AimAngle - aim), 20, 40);
    }

    /// <summary>Players can't aim with the mouse while the camera is showing something else.</summary>
    [Fact]
    public void Camera_zones_wait_until_the_player_has_aimed()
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
    public void Standing_players_start_aiming_ahead_and_do_not_move()
    {
        using Play play = Fly();
        WeaponCommands.Take("Minigun_0", "None");   // long enough to reach the floor
        play.Until(() => Ragdoll.isGrounded && Ragdoll.GetMeanVelocity().Length() < 0.5f, within: 20);
        play.Hold(Key.Up, 0.1);
        play.Wait(2);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        Assert.Equal(0, Geometry.NormalizeAngle(BarrelAngle), 5f);
        Vector2 position = Figure.GetCurrentRootT().Position;
        PointAt(play, position + new Vector2(0.4f, -2));
        play.Wait(1);
        Assert.InRange(Vector2.Distance(position, Figure.GetCurrentRootT().Position), 0, 0.2f);
    }

    [Fact]
    public void Clicks_and_keys_fire_except_the_click_that_drew_the_weapon()
    {
        using Play play = Fly();
        UiRect drawButton = GameplayUI.inst.RagdollControls.WeaponButton.Button.Root;
        Vector2 button = drawButton.Object.ToWorld(drawButton.Rect.Center);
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

    /// <summary>The player clicks without moving the pointer first, and while the figure is still spinning.</summary>
    [Theory]
    [InlineData(0.05, 100, 150)]
    [InlineData(1, 100, 150)]
    [InlineData(1, 1000, 500)]
    [InlineData(1, 1224, 664)]   // on the pause button
    [InlineData(1, 1148, 664)]   // on the button that returns to the checkpoint
    public void Clicks_fire_at_the_pointer_even_if_it_has_not_moved(double after, float x, float y)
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
        play.Finger(0, TouchPhase.Moved, new(640, 700));   // towards the next target
        play.Wait(0.6);
        Assert.InRange(Assert.Single(misses), 0, 0.1f);
    }

    [Fact]
    public void Holding_the_mouse_button_while_drawing_fires_at_the_pointer()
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
    [InlineData("has clicked a button that is now hidden", false)]
    [InlineData("aimed last time, then clicked a button that is now hidden", false)]
    public void Drawn_weapons_point_at_the_pointer_if_the_player_uses_it(string pointer, bool shouldAim)
    {
        using Play play = Fly();
        UiRect button = GameplayUI.inst.RagdollControls.RotateRightButton.Root;
        Vector2 position = pointer.Contains("fire") ? new(1190, 90) : pointer.Contains("button") ? button.Object.ToWorld(button.Rect.Center) : new(100, 300);
        play.Finger(0, TouchPhase.Moved, position);
        play.Wait(0.1);
        if (pointer.Contains("aimed"))
        {
            play.Hold(Key.F, 0.1);
            play.Wait(0.5);
            if (pointer.Contains("keys"))
                play.Hold(Key.Left, 0.1);
            play.Hold(Key.F, 0.1);
            play.Wait(1.5);
        }
        if (pointer.Contains("clicked"))
            play.Tap(position);
        if (pointer.Contains("hidden"))
            button.Object.Active = false;
        if (pointer.Contains("began"))
            PointerAim.BeginLevel();
        play.Hold(Key.F, 0.1);
        play.Wait(0.2);
        if (pointer.Contains("fire"))
            play.Finger(0, TouchPhase.Moved, position + Vector2.One);
        play.Wait(0.3);
        SceneObject muzzle = Weapons.currentWeapon!.shootPoint;
        float miss = MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(CameraFollow.inst!.ScreenToWorld(position) - muzzle.Position) - BarrelAngle));
        Assert.True(miss < 3 == shouldAim, $"It misses the pointer by {miss}°.");
    }

    /// <summary>The player aims with the keys, and moves the mouse a little when letting go of it.</summary>
    [Fact]
    public void Clicking_Continue_does_not_turn_a_drawn_weapon()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        play.Hold(Key.Left, 0.3);
        float angle = BarrelAngle;
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        play.Tap("Continue");
        play.Wait(0.2);
        play.Finger(0, TouchPhase.Moved, Input.Pointer.Position + new Vector2(3, 2));
        play.Wait(0.5);
        Assert.Equal(angle, BarrelAngle, 1f);
    }

    [Fact]
    public void Time_speeds_up_while_a_slow_shot_is_in_flight_even_after_a_pause()
    {
        using Play play = Fly();
        WeaponCommands.Take("Snowball_0", "None");
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        Clock.Pause(play);
        play.Wait(3);
        Clock.Resume(play);
        play.Until(static () => Clock.Scale == 0.4f, within: 1);
    }

    /// <summary>The recoil is the player's change of speed, in m/s.</summary>
    [Theory]
    [InlineData("Shotgun_1", 1, 5)]
    [InlineData("Gun_0", 10, 0)]
    public void Some_weapons_push_the_player_backwards(string weapon, int shots, float recoil)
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
    public void Aiming_ends_with_the_flight(string situation, bool playsOn)
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(0.4);
        PointAt(play, Shoulder - new Vector2(5, 0));
        play.Until(() => Weapons.currentWeapon!.IsMirrored);   // the head is turned back, and the weapon is changing hands
        switch (situation)
        {
            case "puts it away": play.Hold(Key.F, 0.05); break;
            case "puts it away when time has already gone on": SlowmotionManager.instance.StopSlowmotion(); goto case "puts it away";
            case "is shot back into a cannon": Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Create<Vehicle>().MountStickRuntime(Figure).Forget(); break;
            case "wins": Level.EndGameplay(GameResult.Win, new()); break;
            case "runs out of time": Level.ShowFailureScreen(GameFailure.OutOfTime, useDelay: false); break;
            case "dies": Figure.Die(); break;
            case "returns": play.Hold(Key.R, 0.1); break;
            case "respawns": Figure.Die(); Level.Respawn(); break;
        }
        play.Frames(1);
        Assert.False(IsAiming);
        play.Wait(3);
        Assert.Equal((1, null, playsOn), (Clock.Scale, Scenes.First<ControlScreen_Weapon>(), Level.IsPlaying));
        Assert.NotEqual(SCState.shoot_mode, Figure.State.Value);
        Assert.Single(FindAll<SWeapon>());   // only the carried one is left
        Assert.NotEqual(Ragdoll.IsVisible, Figure.animationController.IsVisible);
        Assert.False(Figure.animationController.GetLimb("head")!.GetGraphics().Object.Flipped);
        Assert.All(Figure.ikController.ikUnits, static unit => Assert.Equal(1, unit.ikSolver.Weight));
    }

    [Fact]
    public void Shocked_players_keep_holding_their_weapon()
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
    public void Players_can_aim_at_targets_behind_the_health_bar()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        UiRect bar = GameplayUI.inst.Healthbar.Get<UiRect>()!;
        play.Finger(0, TouchPhase.Moved, bar.Object.ToWorld(bar.Rect.Center));
        play.Frames(2);
        Assert.NotNull(((ControlScreen_Weapon)GameplayUI.inst.CurrentScreen!).Target);
    }

    /// <summary>An enemy can be dangerous even if the player doesn't have to kill it.</summary>
    [Fact]
    public void The_fire_button_fades_while_it_hides_a_living_enemy()
    {
        using Play play = Fly();
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        MButton fireButton = ((ControlScreen_Weapon)GameplayUI.inst.CurrentScreen!).ShootButton;
        SController enemy = FindAll<SEnemy>().Single(static enemy => !enemy.IsKillToWin).controller;
        Vector2 offset = CameraFollow.inst!.ScreenToWorld(fireButton.Root.Object.ToWorld(fireButton.Root.Rect.Center)) - enemy.physicsController.physicsLimbs[0].t.Position;
        var opacities = new List<float> { fireButton.CanvasGroup!.Alpha };
        enemy.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Frames(1);
        opacities.Add(fireButton.CanvasGroup.Alpha);
        enemy.Die();
        play.Frames(1);
        opacities.Add(fireButton.CanvasGroup.Alpha);
        Assert.Equal([1, 0.5f, 1], opacities);
    }

    /// <summary>Players who keep firing must not restart by accident, even if the pointer is over "Restart".</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Firing_right_after_dying_does_not_restart_the_level(bool clicks)
    {
        using Play play = Fly();
        GameSystem lostLevel = Level;
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        Figure.Die();
        for (int i = 0; i < 6; i++)
        {
            play.Wait(0.45);
            Fire();
        }
        Assert.Equal((lostLevel, true), (Level, ScreenManager.inst.TryGetScreen(typeof(LoseScreen_Default), out _)));
        play.Wait(1);
        Fire();
        play.Until(() => Level != lostLevel);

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
    public void Weapons_can_only_be_drawn_in_mid_air_with_empty_hands(string situation, bool canDraw)
    {
        using Play play = Fly();
        switch (situation)
        {
            case "has a golden one that nobody makes": Game.DataController.GetProductData("weapon.Gun_0")!.Variant = ProductVariantType.NewYear; break;
            case "holds something": Ragdoll.TryGrab(Ragdoll.grabLimbs[0], Scenes.Active.Add(new SceneObject("bar", position: Ragdoll.GetMiddleGrabPoint())), Ragdoll.GetMiddleGrabPoint()); break;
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
        Assert.Equal((canDraw, canDraw), (IsAiming, GameplayUI.inst.CurrentScreen is ControlScreen_Weapon));
        Assert.NotNull(GameplayUI.inst.CurrentScreen);
    }

    static Vector2 Shoulder => Figure.ikController.armsIKRoot.Position;
    static float BarrelAngle => Geometry.AngleOf(Weapons.currentWeapon!.shootPoint.Right);

    static Play Fly()
    {
        Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        return play;
    }

    static void PointAt(Play play, Vector2 position) => play.Finger(0, TouchPhase.Moved, CameraFollow.inst!.cam.ToScreen(position));

    static List<T> FindAll<T>() where T : Component
    {
        var all = new List<T>();
        Scenes.All(all, includeInactive: true);
        return all;
    }
}
