using Mirevale.DevTools.Weapons;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.DevTools.Levels;

/// <summary>Handles what the bot does in each situation.</summary>
sealed partial class NoviceBot
{
    const float MinMovement = 0.7f;   // metres; a figure that moves less than this is lying still
    const double IdleTimeout = 2;   // seconds, real time
    const float MinWalkDistance = 3;   // metres; if walking gets the bot no farther than this, it stops trying
    const float AimError = 0.35f;   // metres; not much, because time nearly stands still while aiming
    const float HitRadius = 0.8f;   // metres; the bot considers anything closer to a flag a hit

    readonly List<SEnemy> _enemies = [];
    bool _hasWalkFailed;
    Vector2 _lastPosition;
    double _lastMoveTime;

    async Task RunAndJump(RunStageController run)
    {
        _hasWalkFailed = false;
        await Wait(0.5);
        await Hold(InputAction.Shoot, RandomBetween(0.05, 1.1));
        await WaitWhile(() => run.RunState.Value is RunStageController.RunStageState.IsRunning, timeout: 15);
        await Wait(0.8);
        await Aim();
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.3);
    }

    async Task Jump()
    {
        _hasWalkFailed = false;
        await Wait(0.4);
        if (Stage?.State.Value != StageState.AfterStart)
            await Hold(InputAction.Shoot, 0.1);
        await Wait(0.4);
        await Aim();
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.6);
    }

    async Task Climb()
    {
        _hasWalkFailed = false;
        await Hold(InputAction.Up, RandomBetween(0.2, 5));
        await Wait(0.3);
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.6);
    }

    /// <summary>Turns the cannon until its trajectory leads to a flag, or until the bot loses patience, and fires.</summary>
    async Task Fire(CannonVehicle cannon)
    {
        LineVisual line = cannon.Trajectory._line;
        InputAction side = OneIn(4) ? InputAction.Right : InputAction.Left;
        for (double end = Clock.RealNow + RandomBetween(0.3, 2); Clock.RealNow < end && !GameSystem.inst.Flags.Any(IsOnTrajectory);)
            await Hold(side, 0.05);
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.6);

        bool IsOnTrajectory(GameFlag flag) => !flag.IsActivated && line.Points.Any(point => Vector2.Distance(point, flag.Object.Position) < HitRadius);
    }

    /// <summary>Turns the turret a little and fires for a random time.</summary>
    async Task FireTurret()
    {
        if (OneIn(20))
            await Hold(InputAction.Use, 0.1);
        await Hold(PickDirection(), RandomBetween(0.05, 0.4));
        await Hold(InputAction.Shoot, RandomBetween(0.1, 1.5));
        await Wait(RandomBetween(0, 1));
    }

    async Task Drive()
    {
        if (Figure.CurrentVehicle is CarVehicle car && car.MainRb.Get<Rotor>() != null && OneIn(3))
            await Wait(RandomBetween(0.3, 3));   // in the meantime, aircraft lose height
        if (GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene)
        {
            _attempts++;
            await Hold(InputAction.Retry, 0.1);
        }
        if (OneIn(12))
            await Hold(InputAction.Use, 0.1);
        if (OneIn(3))
            await Hold(InputAction.Shoot, 0.1);
        await Hold(OneIn(4) ? InputAction.Left : InputAction.Right, RandomBetween(0.3, 4));
    }

    async Task Hang()
    {
        await Hold(PickDirection(), RandomBetween(0.2, 1));
        if (OneIn(3))
            await Hold(InputAction.Shoot, 0.1);
    }

    /// <summary>Controls the ragdoll, in flight or on the ground.</summary>
    async Task ControlRagdoll()
    {
        if (GameSystem.inst.CurrentLevelInfo.modificators.NeedsStiffnessController && OneIn(3))
            await ChangeStiffness();
        else if (HasMoved())
        {
            if (OneIn(FindTargets().Length > 0 ? 2 : 8))
                await Hold(InputAction.Aim, 0.1);
            if (OneIn(6))
                await Hold(InputAction.Gadget, RandomBetween(0.1, 1));
            if (OneIn(12))
                await Hold(InputAction.Use, 0.1);
            if (OneIn(3))
                await Hold(PickDirection(), RandomBetween(0.1, 1));
            else
                await Wait(0.25);
        }
        else if (!_hasWalkFailed && OneIn(2))
        {
            await Hold(InputAction.Use, 0.1);
            if (!Figure.IsMountedOnVehicle)
                await Walk();
        }
        else
        {
            _attempts++;
            _lastMoveTime = Clock.RealNow;
            await Hold(InputAction.Retry, 0.1);
            await Wait(0.6);
            if (Scenes.First<MessageScreen>() != null)
                await Hold(InputAction.Confirm, 0.1);   // confirms starting over
        }
    }

    /// <summary>Makes the figure walk, and remembers whether that got it anywhere.</summary>
    async Task Walk()
    {
        Vector2 start = _lastPosition;
        await Hold(InputAction.Up, 0.1);
        await Wait(4);
        _hasWalkFailed = Vector2.Distance(Figure.GetCurrentRootT().Position, start) < MinWalkDistance;
    }

    async Task ChangeStiffness()
    {
        InputAction key = OneIn(2) ? InputAction.TurnLeft : InputAction.TurnRight;
        for (int presses = _random.Next(1, 8); presses > 0; presses--)
            await Hold(key, 0.05);
    }

    /// <summary>Fires a few shots near a random visible enemy.</summary>
    async Task Shoot()
    {
        _lastMoveTime = Clock.RealNow;
        Vector2[] targets = FindTargets();
        if (targets.Length > 0)
            AimCommands.PointAt(targets[_random.Next(targets.Length)]);
        await Wait(0.3);
        await Hold(InputAction.Shoot, RandomBetween(0.1, 0.5));
        if (targets.Length == 0 || OneIn(3))
            await Hold(InputAction.Aim, 0.1);
    }

    Vector2[] FindTargets()
    {
        Scenes.All(_enemies);
        Vector2 offset = new((float)RandomBetween(-AimError, AimError), (float)RandomBetween(-AimError, AimError));
        return [.. _enemies.Where(static enemy => enemy.controller.condition != SCondition.dead).Select(enemy => AimCommands.GetChestPosition(enemy.controller) + offset).Where(AimCommands.IsInView)];
    }

    async Task Aim()
    {
        if (!OneIn(3))
            await Hold(PickDirection(), RandomBetween(0.03, 0.3));
        await Wait(0.4);
    }

    bool HasMoved()
    {
        Vector2 position = Figure.GetCurrentRootT().Position;
        if (Vector2.Distance(position, _lastPosition) > MinMovement)
            (_lastPosition, _lastMoveTime) = (position, Clock.RealNow);
        return Clock.RealNow < _lastMoveTime + IdleTimeout;
    }
}
