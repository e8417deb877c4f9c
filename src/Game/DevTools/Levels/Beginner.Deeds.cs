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
sealed partial class Beginner
{
    /// <summary>Whoever hasn't come so many metres further in the time of a look around lies still.</summary>
    const float Stir = 0.7f;
    const double LookAround = 2;

    /// <summary>In metres: a walk that brings him less far was of no use.</summary>
    const float WorthIt = 3;

    /// <summary>Metres beside whom he shoots at. Time nearly stands still while he aims.</summary>
    const float Miss = 0.35f;

    /// <summary>In metres: what he takes for a hit.</summary>
    const float Near = 0.8f;

    readonly List<SEnemy> _enemies = [];
    bool _hasWalked;
    Vector2 _place;
    double _restsSince;

    async Task RunAndJump(RunStageController run)
    {
        _hasWalked = false;
        await Wait(0.5);
        await Hold(InputAction.Shoot, Between(0.05, 1.1));
        await While(() => run.RunState.Value is RunStageController.RunStageState.IsRunning, atMost: 15);
        await Wait(0.8);
        await Aim();
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.3);
    }

    async Task Jump()
    {
        _hasWalked = false;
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
        _hasWalked = false;
        await Hold(InputAction.Up, Between(0.2, 5));
        await Wait(0.3);
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.6);
    }

    /// <summary>He turns the barrel until its line leads to a flag, or until he has had enough of it.</summary>
    async Task Fire(CannonVehicle cannon)
    {
        LineVisual line = cannon.Trajectory._line;
        InputAction side = OneIn(4) ? InputAction.Right : InputAction.Left;
        for (double end = Clock.RealNow + Between(0.3, 2); Clock.RealNow < end && !GameSystem.inst.Flags.Any(LiesAhead);)
            await Hold(side, 0.05);
        await Hold(InputAction.Shoot, 0.1);
        await Wait(0.6);

        bool LiesAhead(GameFlag flag) => !flag.IsActivated && line.Points.Any(point => Vector2.Distance(point, flag.Object.Position) < Near);
    }

    /// <summary>He turns the barrel a little, and keeps the trigger pulled as long as he likes the noise.</summary>
    async Task Rattle()
    {
        if (OneIn(20))
            await Hold(InputAction.Use, 0.1);
        await Hold(Side(), Between(0.05, 0.4));
        await Hold(InputAction.Shoot, Between(0.1, 1.5));
        await Wait(Between(0, 1));
    }

    async Task Drive()
    {
        if (Figure.CurrentVehicle is CarVehicle car && car.MainRb.Get<Rotor>() != null && OneIn(3))
            await Wait(Between(0.3, 3));   // whoever flies sinks so
        if (GameplayUI.inst.Nudge.Hint.ActiveInScene)
        {
            _tries++;
            await Hold(InputAction.Retry, 0.1);
        }
        if (OneIn(12))
            await Hold(InputAction.Use, 0.1);
        if (OneIn(3))
            await Hold(InputAction.Shoot, 0.1);
        await Hold(OneIn(4) ? InputAction.Left : InputAction.Right, Between(0.3, 4));
    }

    async Task Hang()
    {
        await Hold(Side(), Between(0.2, 1));
        if (OneIn(3))
            await Hold(InputAction.Shoot, 0.1);
    }

    /// <summary>In flight, and when he lies there.</summary>
    async Task Tumble()
    {
        if (GameSystem.inst.CurrentLevelInfo.modificators.NeedsStiffnessController && OneIn(3))
            await Stiffen();
        else if (HasStirred())
        {
            if (OneIn(Targets().Length > 0 ? 2 : 8))
                await Hold(InputAction.Aim, 0.1);
            if (OneIn(6))
                await Hold(InputAction.Gadget, Between(0.1, 1));
            if (OneIn(12))
                await Hold(InputAction.Use, 0.1);
            if (OneIn(3))
                await Hold(Side(), Between(0.1, 1));
            else
                await Wait(0.25);
        }
        else if (!_hasWalked && OneIn(2))
        {
            await Hold(InputAction.Use, 0.1);
            if (!Figure.IsMountedOnVehicle)
                await Walk();
        }
        else
        {
            _tries++;
            _restsSince = Clock.RealNow;
            await Hold(InputAction.Retry, 0.1);
            await Wait(0.6);
            if (Scenes.First<MessageScreen>() != null)
                await Hold(InputAction.Confirm, 0.1);   // all over, yes
        }
    }

    /// <summary>If that got him on, he will do it again.</summary>
    async Task Walk()
    {
        Vector2 start = _place;
        await Hold(InputAction.Up, 0.1);
        await Wait(4);
        _hasWalked = Vector2.Distance(Figure.GetCurrentRootT().Position, start) < WorthIt;
    }

    /// <summary>Or goes limp.</summary>
    async Task Stiffen()
    {
        InputAction way = OneIn(2) ? InputAction.TurnLeft : InputAction.TurnRight;
        for (int presses = _dice.Next(1, 8); presses > 0; presses--)
            await Hold(way, 0.05);
    }

    /// <summary>Beside somebody whom he sees, three shots or so.</summary>
    async Task Shoot()
    {
        _restsSince = Clock.RealNow;
        Vector2[] targets = Targets();
        if (targets.Length > 0)
            AimWords.PointAt(targets[_dice.Next(targets.Length)]);
        await Wait(0.3);
        await Hold(InputAction.Shoot, Between(0.1, 0.5));
        if (targets.Length == 0 || OneIn(3))
            await Hold(InputAction.Aim, 0.1);
    }

    Vector2[] Targets()
    {
        Scenes.All(_enemies);
        Vector2 miss = new((float)Between(-Miss, Miss), (float)Between(-Miss, Miss));
        return [.. _enemies.Where(static enemy => enemy.controller.condition != SCondition.dead).Select(enemy => AimWords.Chest(enemy.controller) + miss).Where(AimWords.Sees)];
    }

    async Task Aim()
    {
        if (!OneIn(3))
            await Hold(Side(), Between(0.03, 0.3));
        await Wait(0.4);
    }

    bool HasStirred()
    {
        Vector2 now = Figure.GetCurrentRootT().Position;
        if (Vector2.Distance(now, _place) > Stir)
            (_place, _restsSince) = (now, Clock.RealNow);
        return Clock.RealNow < _restsSince + LookAround;
    }
}
