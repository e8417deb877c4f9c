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

/// <summary>What he tries, wherever he happens to be.</summary>
sealed partial class NoviceBot
{
    /// <summary>Whoever hasn't come so many metres further in the time of a look around lies still.</summary>
    const float MinMovement = 0.7f;
    const double IdleTimeout = 2;

    /// <summary>In metres: a walk that brings him less far was of no use.</summary>
    const float MinWalkDistance = 3;

    /// <summary>Metres beside whom he shoots at. Time nearly stands still while he aims.</summary>
    const float AimError = 0.35f;

    /// <summary>In metres: what he takes for a hit.</summary>
    const float HitRadius = 0.8f;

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

    /// <summary>He turns the barrel until its line leads to a flag, or until he has had enough of it.</summary>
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

    /// <summary>He turns the barrel a little, and keeps the trigger pulled as long as he likes the noise.</summary>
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
            await Wait(RandomBetween(0.3, 3));   // whoever flies sinks so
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

    /// <summary>In flight, and when he lies there.</summary>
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
                await Hold(InputAction.Confirm, 0.1);   // all over, yes
        }
    }

    /// <summary>If that got him on, he will do it again.</summary>
    async Task Walk()
    {
        Vector2 start = _lastPosition;
        await Hold(InputAction.Up, 0.1);
        await Wait(4);
        _hasWalkFailed = Vector2.Distance(Figure.GetCurrentRootT().Position, start) < MinWalkDistance;
    }

    /// <summary>Or goes limp.</summary>
    async Task ChangeStiffness()
    {
        InputAction key = OneIn(2) ? InputAction.TurnLeft : InputAction.TurnRight;
        for (int presses = _random.Next(1, 8); presses > 0; presses--)
            await Hold(key, 0.05);
    }

    /// <summary>Beside somebody whom he sees, three shots or so.</summary>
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
        Vector2 miss = new((float)RandomBetween(-AimError, AimError), (float)RandomBetween(-AimError, AimError));
        return [.. _enemies.Where(static enemy => enemy.controller.condition != SCondition.dead).Select(enemy => AimCommands.GetChestPosition(enemy.controller) + miss).Where(AimCommands.IsInView)];
    }

    async Task Aim()
    {
        if (!OneIn(3))
            await Hold(PickDirection(), RandomBetween(0.03, 0.3));
        await Wait(0.4);
    }

    bool HasMoved()
    {
        Vector2 now = Figure.GetCurrentRootT().Position;
        if (Vector2.Distance(now, _lastPosition) > MinMovement)
            (_lastPosition, _lastMoveTime) = (now, Clock.RealNow);
        return Clock.RealNow < _lastMoveTime + IdleTimeout;
    }
}
