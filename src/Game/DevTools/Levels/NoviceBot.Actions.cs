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
    const double IdleTimeout = 2;   // seconds (real time) the figure can lie still before the bot tries something else
    const float MinWalkDistance = 3;   // metres; if the bot can't walk farther than this, it stops trying
    const float AimError = 0.35f;   // metres; small, because time nearly stands still while aiming, so even beginners aim well
    const float HitRadius = 0.8f;   // metres; the cannon is aimed well enough if its trajectory passes this close to a flag

    readonly List<SEnemy> _enemies = [];
    bool _hasWalkFailed;
    Vector2 _lastPosition;
    double _lastMoveTime;

    async Task RunAndJump(RunStageController runStage)
    {
        ResetIdleCheck();
        await Wait(0.5);
        await HoldKey(InputAction.Shoot, RandomBetween(0.05, 1.1));
        await WaitWhile(() => runStage.RunState.Value is RunStageController.RunStageState.IsRunning, timeout: 15);
        await Wait(0.8);
        await Aim();
        await HoldKey(InputAction.Shoot, 0.1);
        await Wait(0.3);
    }

    async Task Jump()
    {
        ResetIdleCheck();
        await Wait(0.4);
        if (Stage?.State.Value != StageState.AfterStart)
            await HoldKey(InputAction.Shoot, 0.1);
        await Wait(0.4);
        await Aim();
        await HoldKey(InputAction.Shoot, 0.1);
        await Wait(0.6);
    }

    async Task Climb()
    {
        ResetIdleCheck();
        await HoldKey(InputAction.Up, RandomBetween(0.2, 5));
        await Wait(0.3);
        await HoldKey(InputAction.Shoot, 0.1);
        await Wait(0.6);
    }

    /// <summary>Turns the cannon until its trajectory leads to a flag or the bot loses patience, and then fires.</summary>
    async Task Fire(CannonVehicle cannon)
    {
        LineVisual trajectoryLine = cannon.Trajectory._line;
        InputAction key = RollOneIn(4) ? InputAction.Right : InputAction.Left;
        for (double end = Clock.RealNow + RandomBetween(0.3, 2); Clock.RealNow < end && !GameSystem.inst.Flags.Any(IsOnTrajectory);)
            await HoldKey(key, 0.05);
        await HoldKey(InputAction.Shoot, 0.1);
        await Wait(0.6);

        bool IsOnTrajectory(GameFlag flag) => !flag.IsActivated && trajectoryLine.Points.Any(point => Vector2.Distance(point, flag.Object.Position) < HitRadius);
    }

    /// <summary>Turns the turret a little and fires for a random time.</summary>
    async Task FireTurret()
    {
        if (RollOneIn(20))
            await HoldKey(InputAction.Use, 0.1);
        await HoldKey(PickDirection(), RandomBetween(0.05, 0.4));
        await HoldKey(InputAction.Shoot, RandomBetween(0.1, 1.5));
        await Wait(RandomBetween(0, 1));
    }

    async Task Drive()
    {
        if (Figure.CurrentVehicle is CarVehicle car && car.MainRb.Get<Rotor>() != null && RollOneIn(3))
            await Wait(RandomBetween(0.3, 3));   // without any input, aircraft lose height
        if (GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene)
        {
            _attempts++;
            await HoldKey(InputAction.Retry, 0.1);
        }
        if (RollOneIn(12))
            await HoldKey(InputAction.Use, 0.1);
        if (RollOneIn(3))
            await HoldKey(InputAction.Shoot, 0.1);
        await HoldKey(RollOneIn(4) ? InputAction.Left : InputAction.Right, RandomBetween(0.3, 4));
    }

    async Task Hang()
    {
        await HoldKey(PickDirection(), RandomBetween(0.2, 1));
        if (RollOneIn(3))
            await HoldKey(InputAction.Shoot, 0.1);
    }

    /// <summary>Controls the ragdoll, in flight or on the ground.</summary>
    async Task ControlRagdoll()
    {
        if (GameSystem.inst.CurrentLevelInfo.modificators.NeedsStiffnessController && RollOneIn(3))
            await ChangeStiffness();
        else if (HasMovedRecently())
        {
            if (RollOneIn(FindTargets().Length > 0 ? 2 : 8))
                await HoldKey(InputAction.Aim, 0.1);
            if (RollOneIn(6))
                await HoldKey(InputAction.Gadget, RandomBetween(0.1, 1));
            if (RollOneIn(12))
                await HoldKey(InputAction.Use, 0.1);
            if (RollOneIn(3))
                await HoldKey(PickDirection(), RandomBetween(0.1, 1));
            else
                await Wait(0.25);
        }
        else if (!_hasWalkFailed && RollOneIn(2))
        {
            await HoldKey(InputAction.Use, 0.1);
            if (!Figure.IsMountedOnVehicle)
                await Walk();
        }
        else
        {
            _attempts++;
            _lastMoveTime = Clock.RealNow;
            await HoldKey(InputAction.Retry, 0.1);
            await Wait(0.6);
            if (Scenes.First<MessageScreen>() != null)
                await HoldKey(InputAction.Confirm, 0.1);   // confirms that the bot wants to start over
        }
    }

    /// <summary>Makes the figure walk, and remembers whether that got it anywhere.</summary>
    async Task Walk()
    {
        Vector2 start = _lastPosition;
        await HoldKey(InputAction.Up, 0.1);
        await Wait(4);
        _hasWalkFailed = Vector2.Distance(Figure.GetCurrentRootT().Position, start) < MinWalkDistance;
    }

    async Task ChangeStiffness()
    {
        InputAction key = RollOneIn(2) ? InputAction.TurnLeft : InputAction.TurnRight;
        for (int presses = _random.Next(1, 8); presses > 0; presses--)
            await HoldKey(key, 0.05);
    }

    /// <summary>Fires a few shots near a random enemy in view.</summary>
    async Task Shoot()
    {
        _lastMoveTime = Clock.RealNow;
        Vector2[] targets = FindTargets();
        if (targets.Length > 0)
            AimCommands.PointAt(targets[_random.Next(targets.Length)]);
        await Wait(0.3);
        await HoldKey(InputAction.Shoot, RandomBetween(0.1, 0.5));
        if (targets.Length == 0 || RollOneIn(3))
            await HoldKey(InputAction.Aim, 0.1);
    }

    Vector2[] FindTargets()
    {
        Scenes.All(_enemies);
        Vector2 offset = new((float)RandomBetween(-AimError, AimError), (float)RandomBetween(-AimError, AimError));
        return [.. _enemies.Where(static enemy => enemy.controller.condition != SCondition.dead).Select(enemy => AimCommands.GetChestPosition(enemy.controller) + offset).Where(AimCommands.IsInView)];
    }

    async Task Aim()
    {
        if (!RollOneIn(3))
            await HoldKey(PickDirection(), RandomBetween(0.03, 0.3));
        await Wait(0.4);
    }

    /// <summary>Forgets where the figure was last seen. Otherwise, a figure that passes the same point in every jump would seem to be lying still.</summary>
    void ResetIdleCheck() => (_hasWalkFailed, _lastPosition) = (false, new(float.PositiveInfinity));

    bool HasMovedRecently()
    {
        Vector2 position = Figure.GetCurrentRootT().Position;
        if (Vector2.Distance(position, _lastPosition) > MinMovement)
            (_lastPosition, _lastMoveTime) = (position, Clock.RealNow);
        return Clock.RealNow < _lastMoveTime + IdleTimeout;
    }
}
