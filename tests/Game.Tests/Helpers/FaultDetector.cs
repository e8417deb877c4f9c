using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Helpers;

/// <summary>Watches every level played by tests. If something looks wrong, it logs an error, which fails the test.</summary>
static class FaultDetector
{
    const int CheckInterval = 6;   // frames

    static readonly LayerSet Ground = Layers.CreateSet("ground");
    static readonly Collider[] NearbyColliders = new Collider[64];

    static SController Player => SPlayer.instance.controller;
    static Vector2 PlayerPosition => Player.GetCurrentRootT().Position;
    static bool IsAlive => Player.condition == SCondition.alive;
    static bool IsRagdoll => Player.CurrentModel == StickModel.Physics;

    [AtStart]
    static void Start()
    {
        Check[] checks =
        [
            new("The player's position is invalid", 0, static () => !float.IsFinite(PlayerPosition.X + PlayerPosition.Y)),
            new("The player's head is in the ground", 1, static () => IsAlive && IsRagdoll && IsInGround(Player.GetLimb("head").GetTransform().Position)),
            new("The player is torn apart", 0.7f, static () => IsRagdoll && Player.physicsController.GetGap() > 0.3f),
            new("The player lies under their vehicle", 3, static () => IsAlive && Player.CurrentVehicle is CarVehicle car && car.MainRb.Object.Up.Y < 0 && car.MainRb.Velocity.Length() < 0.5f && (car.Gas || car.Braking)),
            new("The player is out of view", 4, static () => IsAlive && IsInControl && !CameraFollow.inst!.cam.View.Contains(PlayerPosition)),   // LastPin shows a guard for 3 s
        ];
        Loop.AddCallback(FrameStep.Waits, () =>
        {
            if (Clock.Frame % CheckInterval != 0)
                return;
            bool isActive = Game.gameMode is { IsRunning: true } && GameSystem.inst.Exists() && SPlayer.instance.Exists();
            foreach (Check check in checks)
                check.Run(isActive);
        });
    }

    /// <summary>Whether the player can control the figure, i.e. isn't watching a cutscene or returning to a checkpoint.</summary>
    static bool IsInControl => GameSystem.inst is { IsPlaying: true, HasEnded: false } && !OverlayUI.inst.IsCutscene && !LevelController.instance.IsReturning;

    /// <summary>Searches a few metres around the point, because physics queries only find the outline of the ground.</summary>
    static bool IsInGround(Vector2 point)
    {
        int count = Physics.OverlapCircle(point, 5, Ground, NearbyColliders, includeTriggers: false);
        return NearbyColliders.Take(count).Any(ground => ground.Body is null or { Kinematic: true } && ground.Contains(point));
    }

    /// <param name="maxDuration">How long the fault may last before it is reported, in seconds (game time).</param>
    sealed class Check(string message, float maxDuration, Func<bool> isFaulty)
    {
        double _startTime = double.PositiveInfinity;

        public void Run(bool isActive)
        {
            if (!isActive || !isFaulty())
                _startTime = double.PositiveInfinity;
            else if (Clock.Now >= (_startTime = Math.Min(_startTime, Clock.Now)) + maxDuration)
                EngineLog.Error($"{message}, at {PlayerPosition:0.0} in {Game.CurrentSceneName}, {Clock.Now:0.0} s after the start.");
        }
    }
}
