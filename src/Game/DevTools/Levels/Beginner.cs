using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.DevTools.Levels;

/// <summary>Plays a level as somebody who presses about and learns nothing. What he wins, anybody can win.</summary>
sealed partial class Beginner(int seed)
{
    /// <summary>Real seconds until he gives up.</summary>
    const double Patience = 240;

    readonly Random _dice = new(seed);
    int _tries = 1, _deaths;

    /// <summary>Of a campaign's level, on its map.</summary>
    CampaignNodeInfo? _sign;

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
            { State.Value: SCState.shoot_mode } => Shoot(),
            { IsMountedOnVehicle: true } => Drive(),
            { IsFree: false } => Wait(0.3),
            { physicsController.IsGrabbed.Value: true } => Hang(),
            _ => Tumble(),
        },
    };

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

    InputAction Side() => OneIn(2) ? InputAction.Left : InputAction.Right;

    bool OneIn(int times) => _dice.Next(times) == 0;

    double Between(double low, double high) => low + _dice.NextDouble() * (high - low);

    static async Task Hold(InputAction action, double seconds)
    {
        Input.Queue.Press(InputSystem.KeyOf(action), true);
        await Wait(seconds);
        Input.Queue.Press(InputSystem.KeyOf(action), false);
        await After.Frame;
    }

    static async Task While(Func<bool> condition, double atMost)
    {
        double end = Clock.RealNow + atMost;
        await After.True(() => !condition() || Clock.RealNow > end);
    }

    static async Task Wait(double seconds) => await After.RealSeconds(seconds);
}
