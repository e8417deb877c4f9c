using Mirevale.DevTools.Weapons;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chase;

namespace Mirevale.DevTools.Levels;

/// <summary>Plays a chase like an average player: at full throttle, with a burst of fire now and then.</summary>
static class ChaseBot
{
    const float MaxPitch = 22;   // degrees the car may rear up before the bot lets go of the throttle
    const float MinSpeed = 3;   // m/s; a slower car isn't rearing up, but climbing a steep hill
    const float MaxShootDistance = 13;   // metres to the pursuer
    const float MaxVisibleDistance = 20;   // metres; any farther, and the pursuer is off-screen
    const double AimTime = 0.5;   // seconds (real time) between drawing the weapon and firing

    static ChaseController Chase => Scenes.First<ChaseController>()!;

    [Probe("chase.lead")]
    static float LeadDistance => Chase.Pursuer.Exists() ? Chase.PlayerLead : float.PositiveInfinity;

    [Probe("chase.pursuer")]
    static string PursuerName => Chase.Pursuer is { IsBeaten: false } pursuer && pursuer.Exists() ? pursuer.Object.Name : "none";

    /// <summary>Flees until the level ends, firing a burst every `pause` seconds (game time). `burst` is the length of each burst in seconds (real time), or 0 to hold fire.</summary>
    [Command("chase.flee")]
    static async Task Flee(float burst, float pause)
    {
        SController player = SPlayer.instance.controller;
        var car = (CarVehicle)player.CurrentVehicle!;
        (double start, double gameStart, double timeAlone) = (Clock.RealNow, Clock.Now, 0);
        for (double lastBurstTime = Clock.Now; GameSystem.inst.Result == GameResult.None && !GameSystem.inst.HasEnded; await After.Frame)
        {
            if (LeadDistance is > MaxVisibleDistance and < float.PositiveInfinity)
                timeAlone += Clock.Delta;
            if (player.CurrentVehicle != null)
                SetKeyHeld(InputAction.Right, Geometry.NormalizeAngle(car.MainRb.Object.Angle) < MaxPitch || car.MainRb.Velocity.X < MinSpeed);
            if (burst == 0 || PursuerName == "none" || LeadDistance is < 2 or > MaxShootDistance || Clock.Now < lastBurstTime + pause)
                continue;
            await Fire(player.Get<SWeaponController>()!, burst);
            lastBurstTime = Clock.Now;
        }
        SetKeyHeld(InputAction.Right, false);
        EngineLog.Info($"Chase: {GameSystem.inst.Result} after {Clock.Now - gameStart:0} s of game time, {Clock.RealNow - start:0} s of real time, {timeAlone:0} s without a visible pursuer; car health {car.Health:0}, player health {player.healthPercent:0.00}");
    }

    static async Task Fire(SWeaponController weapons, float burst)
    {
        SetKeyHeld(InputAction.Right, false);
        await Tap(InputAction.Aim);
        for (double start = Clock.RealNow; Clock.RealNow < start + AimTime + burst && PursuerName != "none" && weapons.state == SWeaponControllerState.shoot; await After.Frame)
        {
            Vector2 target = Chase.Pursuer!.Vehicle.MainRb.Object.ToWorld(new(0, 0.9f + 0.5f * MathF.Sin(5 * (float)Clock.RealNow)));
            if (AimCommands.IsInView(target))
                AimCommands.PointAt(target);
            SetKeyHeld(InputAction.Shoot, Clock.RealNow > start + AimTime);
        }
        SetKeyHeld(InputAction.Shoot, false);
        if (weapons.state == SWeaponControllerState.shoot)
            await Tap(InputAction.Aim);
    }

    static async Task Tap(InputAction action)
    {
        SetKeyHeld(action, true);
        await After.RealSeconds(0.05);
        SetKeyHeld(action, false);
        await After.RealSeconds(0.05);
    }

    /// <summary>Presses or releases a key, unless the key is already in that state. Repeated presses would skip the cutscene at the bridge.</summary>
    static void SetKeyHeld(InputAction action, bool isHeld)
    {
        if (InputSystem.GetKey(action) != isHeld)
            Input.Queue.SetKey(InputSystem.GetBoundKey(action), isHeld);
    }
}
