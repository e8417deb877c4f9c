using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Helpers;

/// <summary>Look on in every play, and shout where anybody who saw it would: an error in the log fails the play.</summary>
static class Eyes
{
    /// <summary>In frames: who looks now and then misses nothing that lasts.</summary>
    const int Blink = 6;

    static readonly LayerSet Ground = Layers.Set("ground");
    static readonly Collider[] Near = new Collider[64];

    static SController Player => SPlayer.instance.controller;
    static Vector2 Place => Player.GetCurrentRootT().Position;
    static bool IsAlive => Player.condition == SCondition.alive;
    static bool IsRagdoll => Player.CurrentModel == StickModel.Physics;

    [AtStart]
    static void Open()
    {
        Look[] looks =
        [
            new("He is nowhere", 0, static () => !float.IsFinite(Place.X + Place.Y)),
            new("His head is in the ground", 1, static () => IsAlive && IsRagdoll && IsInGround(Player.GetLimb("head").GetTransform().Position)),
            new("He is torn apart", 0.7f, static () => IsRagdoll && Player.physicsController.GetGap() > 0.3f),
            new("He lies under what he rides", 3, static () => IsAlive && Player.CurrentVehicle is CarVehicle car && car.MainRb.Object.Up.Y < 0 && car.MainRb.Velocity.Length() < 0.5f && (car.Gas || car.Braking)),
            new("Nobody sees him", 3, static () => IsAlive && IsPlayed && !CameraFollow.inst!.cam.View.Contains(Place)),
        ];
        Loop.At(FrameStep.Waits, () =>
        {
            if (Clock.Frame % Blink != 0)
                return;
            bool isOn = Game.gameMode is { IsRunning: true } && GameSystem.inst.Exists() && SPlayer.instance.Exists();
            foreach (Look look in looks)
                look.Take(isOn);
        });
    }

    /// <summary>By him, and nothing else is shown.</summary>
    static bool IsPlayed => GameSystem.inst is { IsPlaying: true, HasEnded: false } && !OverlayUI.inst.IsCutscene && !LevelController.instance.IsReturning;

    /// <summary>Of earth only the outline is found, so it is sought some metres around.</summary>
    static bool IsInGround(Vector2 point)
    {
        int count = Physics.OverlapCircle(point, 5, Ground, Near, triggers: false);
        return Near.Take(count).Any(ground => ground.Body is null or { Kinematic: true } && ground.Contains(point));
    }

    /// <param name="patience">In game seconds: what is over sooner can be.</param>
    sealed class Look(string what, float patience, Func<bool> isSo)
    {
        double _since = double.PositiveInfinity;

        public void Take(bool isOn)
        {
            if (!isOn || !isSo())
                _since = double.PositiveInfinity;
            else if (Clock.Now >= (_since = Math.Min(_since, Clock.Now)) + patience)
                EngineLog.Error($"{what}, at {Place:0.0} in {Game.CurrentSceneName}, {Clock.Now:0.0} s after the start.");
        }
    }
}
