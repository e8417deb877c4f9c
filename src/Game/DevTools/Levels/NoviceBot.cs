using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.DevTools.Levels;

/// <summary>Plays a level like a beginner who presses keys at random and never learns. If this bot can win, anybody can.</summary>
sealed partial class NoviceBot(int seed)
{
    const double PlayTimeout = 240;   // seconds, real time

    readonly Random _random = new(seed);
    int _attempts = 1, _deaths;

    /// <summary>The level's node on the campaign map, or null if it isn't part of a campaign.</summary>
    CampaignNodeInfo? _campaignNode;

    static SController Figure => SPlayer.instance.controller;

    static StageController? Stage => LevelController.instance.CurrentStage.Value;

    static bool IsRunning => Game.gameMode is { IsRunning: true } && GameSystem.inst.Exists();

    public async Task<PlaytestResult> Play(string level)
    {
        if (CampaignManager.inst.FindCampaignByScene(level, out CampaignInfo? campaign, out _campaignNode))
            CampaignManager.inst.GetCampaignData(campaign.Id).Completed = true;   // playing completed campaigns costs no hearts
        Game.Data.Other.AskedForReview = true;   // the bot can't answer requests for a review
        await Game.LoadLevel(level);
        await After.True(static () => IsRunning);
        double start = Clock.RealNow;
        var idleTracker = new LongestIdleTracker();
        Task playTask = PlayUntil(start + PlayTimeout);
        for (; !playTask.IsCompleted; await After.Frame)
            idleTracker.Update();
        await playTask;
        PlaytestResult result = new(Clock.RealNow - start, _attempts, _deaths, idleTracker, IsRunning ? GameSystem.inst.Stars : []);
        if (_campaignNode != null && result.IsWon)
            await LeaveMap();
        return result;
    }

    async Task PlayUntil(double end)
    {
        while (!(IsRunning && GameSystem.inst.Result == GameResult.Win) && Clock.RealNow < end)
            await PlayStep();
    }

    Task PlayStep() => !IsRunning ? Wait(0.3) : GameSystem.inst.HasEnded ? Retry() : Stage switch
    {
        RunStageController runStage => RunAndJump(runStage),
        { Type: StageType.Ladder or StageType.Ragdoll, State.Value: StageState.BeforeStart } => HoldKey(InputAction.Shoot, 0.1),
        { Type: StageType.Jump } => Jump(),
        { Type: StageType.Ladder } => Climb(),
        _ => Figure switch
        {
            { CurrentVehicle: CannonVehicle cannon } => Fire(cannon),
            { CurrentVehicle: TurretVehicle } => FireTurret(),
            { State.Value: SCState.shoot_mode } => Shoot(),
            { IsMountedOnVehicle: true } => Drive(),
            { IsFree: false } => Wait(0.3),
            { physicsController.IsGrabbed.Value: true } => Hang(),
            _ => ControlRagdoll(),
        },
    };

    async Task Retry()
    {
        await Wait(3);
        if (GameSystem.inst.Result == GameResult.Win)
            return;
        _attempts++;
        _deaths++;
        if (_campaignNode != null)
            Scenes.First<CampaignView>()!.Find(_campaignNode.Id)!.Press();
        else
            await HoldKey(InputAction.Shoot, 0.1);
        await Wait(0.5);
    }

    /// <summary>Closes the campaign map, which opens after a win and would cover the next level.</summary>
    static async Task LeaveMap()
    {
        await After.True(static () => CampaignManager.inst.MapIsShown);
        Scenes.First<CampaignView>()!.Hide();
    }

    InputAction PickDirection() => RollOneIn(2) ? InputAction.Left : InputAction.Right;

    bool RollOneIn(int n) => _random.Next(n) == 0;

    double RandomBetween(double low, double high) => low + _random.NextDouble() * (high - low);

    static async Task HoldKey(InputAction action, double seconds)
    {
        Input.Queue.SetKey(InputSystem.GetBoundKey(action), true);
        await Wait(seconds);
        Input.Queue.SetKey(InputSystem.GetBoundKey(action), false);
        await After.Frame;
    }

    static async Task WaitWhile(Func<bool> condition, double timeout)
    {
        double end = Clock.RealNow + timeout;
        await After.True(() => !condition() || Clock.RealNow > end);
    }

    static async Task Wait(double seconds) => await After.RealSeconds(seconds);
}
