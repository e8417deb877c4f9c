using Mirevale.DevTools.Weapons;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.DevTools.Levels;

/// <summary>Plays a level as somebody who presses about and learns nothing. What he wins, anybody can win.</summary>
sealed class Beginner(int seed)
{
    /// <summary>Real seconds until he gives up.</summary>
    const double Patience = 240;

    /// <summary>Whoever hasn't come so many metres further in the time of a look around lies still.</summary>
    const float Stir = 0.7f;
    const double LookAround = 2;

    /// <summary>In metres: a walk that brings him less far was of no use.</summary>
    const float WorthIt = 3;

    /// <summary>Metres beside whom he shoots at. Time nearly stands still while he aims.</summary>
    const float Miss = 0.35f;

    /// <summary>In metres: what he takes for a hit.</summary>
    const float Near = 0.8f;

    readonly Random _dice = new(seed);
    readonly List<SEnemy> _enemies = [];
    int _tries = 1, _deaths;
    bool _hasWalked;

    /// <summary>Of a campaign's level, on its map.</summary>
    CampaignNodeInfo? _sign;
    Vector2 _place;
    double _restsSince;

    static SController Figure => SPlayer.instance.controller;

    static StageController? Stage => LevelController.instance.CurrentStage.Value;

    static bool IsRunning => Game.gameMode is { IsRunning: true } && GameSystem.inst.Exists();

    public async Task<FirstWin> Play(string level)
    {
        if (CampaignManager.inst.FindCampaignByScene(level, out CampaignInfo? campaign, out _sign))
            CampaignManager.inst.GetCampaignData(campaign.Id).Completed = true;   // in free play nobody runs out of hearts
        Game.Data.Other.AskedForReview = true;   // he would never answer
        await Game.LoadLevel(level);
        await After.True(static () => IsRunning);
        double start = Clock.RealNow;
        var rest = new LongestRest();
        Task play = PlayUntil(start + Patience);
        for (; !play.IsCompleted; await After.Frame)
            rest.Look();
        await play;
        FirstWin win = new(Clock.RealNow - start, _tries, _deaths, rest, IsRunning ? GameSystem.inst.Stars : []);
        if (_sign != null && win.IsWon)
            await LeaveMap();
        return win;
    }

    async Task PlayUntil(double end)
    {
        while (!(IsRunning && GameSystem.inst.Result == GameResult.Win) && Clock.RealNow < end)
            await GoOn();
    }

    Task GoOn() => !IsRunning ? Wait(0.3) : GameSystem.inst.HasEnded ? StartAnew() : Stage switch
    {
        RunStageController run => RunAndJump(run),
        { Type: StageType.Ladder or StageType.Ragdoll, State.Value: StageState.BeforeStart } => Hold(InputAction.Shoot, 0.1),
        { Type: StageType.Jump } => Jump(),
        { Type: StageType.Ladder } => Climb(),
        _ => Figure switch
        {
            { CurrentVehicle: CannonVehicle cannon } => Fire(cannon),
            { CurrentVehicle: TurretVehicle } => Rattle(),
            { IsMountedOnVehicle: true } => Drive(),
            { State.Value: SCState.shoot_mode } => Shoot(),
            { IsFree: false } => Wait(0.3),
            { physicsController.IsGrabbed.Value: true } => Hang(),
            _ => Tumble(),
        },
    };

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

    async Task StartAnew()
    {
        await Wait(3);
        if (GameSystem.inst.Result == GameResult.Win)
            return;
        _tries++;
        _deaths++;
        if (_sign != null)
            Scenes.First<CampaignView>()!.Find(_sign.Id)!.Press();
        else
            await Hold(InputAction.Shoot, 0.1);
        await Wait(0.5);
    }

    /// <summary>It comes a moment after the win, and would lie over the next level.</summary>
    static async Task LeaveMap()
    {
        await After.True(static () => CampaignManager.inst.MapIsShown);
        Scenes.First<CampaignView>()!.Hide();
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

    InputAction Side() => OneIn(2) ? InputAction.Left : InputAction.Right;

    bool OneIn(int times) => _dice.Next(times) == 0;

    double Between(double low, double high) => low + _dice.NextDouble() * (high - low);

    static async Task Hold(InputAction action, double seconds)
    {
        Input.State.Press(InputSystem.KeyOf(action), true);
        await Wait(seconds);
        Input.State.Press(InputSystem.KeyOf(action), false);
        await After.Frame;
    }

    static async Task While(Func<bool> condition, double atMost)
    {
        double end = Clock.RealNow + atMost;
        await After.True(() => !condition() || Clock.RealNow > end);
    }

    static async Task Wait(double seconds) => await After.RealSeconds(seconds);
}
