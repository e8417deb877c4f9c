using Mirevale.DevTools.Weapons;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chase;

namespace Mirevale.DevTools.Levels;

/// <summary>Plays a chase with the keys, as a middling player: full gas, and now and then he turns round and fires for a while.</summary>
static class ChaseBot
{
    /// <summary>Degrees by which he lets his car rear before he takes his foot off the gas.</summary>
    const float MaxPitch = 22;

    /// <summary>In metres a second: then it is the hill that is steep.</summary>
    const float MinSpeed = 3;

    /// <summary>Metres behind him: worth a shot.</summary>
    const float MaxShootDistance = 13;

    /// <summary>Metres behind him: farther off nobody is in the picture.</summary>
    const float MaxVisibleDistance = 20;

    /// <summary>In real seconds, until time stands still and he has taken aim.</summary>
    const double AimTime = 0.5;

    static ChaseController Chase => Scenes.First<ChaseController>()!;

    [Probe("chase.lead")]
    static float Lead => Chase.Pursuer.Exists() ? Chase.PlayerLead : float.PositiveInfinity;

    [Probe("chase.pursuer")]
    static string Pursuer => Chase.Pursuer is { IsBeaten: false } pursuer && pursuer.Exists() ? pursuer.Object.Name : "none";

    /// <summary>Until the end. He fires for so many real seconds, and waits for so many of the game; a burst of 0 is somebody who never fires.</summary>
    [Command("chase.flee")]
    static async Task Flee(float burst, float pause)
    {
        SController player = SPlayer.instance.controller;
        var jeep = (CarVehicle)player.CurrentVehicle!;
        (double start, double begun, double timeAlone) = (Clock.RealNow, Clock.Now, 0);
        for (double lastBurstTime = Clock.Now; GameSystem.inst.Result == GameResult.None && !GameSystem.inst.HasEnded; await After.Frame)
        {
            if (Lead is > MaxVisibleDistance and < float.PositiveInfinity)
                timeAlone += Clock.Delta;
            if (player.CurrentVehicle != null)
                Hold(InputAction.Right, Geometry.NormalizeAngle(jeep.MainRb.Object.Angle) < MaxPitch || jeep.MainRb.Velocity.X < MinSpeed);
            if (burst == 0 || Pursuer == "none" || Lead is < 2 or > MaxShootDistance || Clock.Now < lastBurstTime + pause)
                continue;
            await Fire(player.Get<SWeaponController>()!, burst);
            lastBurstTime = Clock.Now;
        }
        Hold(InputAction.Right, false);
        EngineLog.Info($"Chase: {GameSystem.inst.Result} after {Clock.Now - begun:0} s of the game, {Clock.RealNow - start:0} on the clock, {timeAlone:0} with nobody in sight; car {jeep.Health:0}, player {player.healthPercent:0.00}");
    }

    static async Task Fire(SWeaponController weapons, float burst)
    {
        Hold(InputAction.Right, false);
        await Tap(InputAction.Aim);
        for (double start = Clock.RealNow; Clock.RealNow < start + AimTime + burst && Pursuer != "none" && weapons.state == SWeaponControllerState.shoot; await After.Frame)
        {
            Vector2 target = Chase.Pursuer!.Vehicle.MainRb.Object.ToWorld(new(0, 0.9f + 0.5f * MathF.Sin(5 * (float)Clock.RealNow)));
            if (AimCommands.IsInView(target))
                AimCommands.PointAt(target);
            Hold(InputAction.Shoot, Clock.RealNow > start + AimTime);
        }
        Hold(InputAction.Shoot, false);
        if (weapons.state == SWeaponControllerState.shoot)
            await Tap(InputAction.Aim);
    }

    static async Task Tap(InputAction action)
    {
        Hold(action, true);
        await After.RealSeconds(0.05);
        Hold(action, false);
        await After.RealSeconds(0.05);
    }

    /// <summary>Each press counts: another one would end the scene at the bridge.</summary>
    static void Hold(InputAction action, bool isHeld)
    {
        if (InputSystem.GetKey(action) != isHeld)
            Input.Queue.Press(InputSystem.KeyOf(action), isHeld);
    }
}
