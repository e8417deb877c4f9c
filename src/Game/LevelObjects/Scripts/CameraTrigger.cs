using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Changes the camera's view while the player is in this zone.</summary>
public class CameraTrigger : Component, ITriggerListener
{
    const double ActivationDelay = 0.5;   // seconds after a start or restart during which the zone has no effect, because the player may only be passing through

    public TempFollowSettings view = new();

    SPlayer? _currentPlayer;

    /// <summary>The view this zone has activated. The next zone may have replaced it by the time the player leaves.</summary>
    TempFollowSettings? _activeView;
    double _startTime;

    static CameraFollow Camera => CameraFollow.inst!;

    bool CanActivate => Enabled && Clock.Now >= Math.Max(_startTime, LevelController.instance.inGameRestartTime) + ActivationDelay;

    public void TriggerStays(Collider own, Collider other)
    {
        if (_currentPlayer != null || SPlayer.FromHip(other) is not { controller.State.Value: not SCState.shoot_mode } player || !CanActivate)
            return;   // players who are aiming need to see their figure and their target
        _currentPlayer = player;
        Stop();
        _activeView = Camera.TempFollow(view);
    }

    public void TriggerExited(Collider own, Collider other)
    {
        if (!Enabled || _currentPlayer == null || SPlayer.FromHip(other) != _currentPlayer)
            return;
        _currentPlayer = null;
        _activeView?.isOver = true;
    }

    [SceneCall]
    public void Stop() => Camera.StopTempFollow();

    protected override void OnStarted()
    {
        _startTime = Clock.Now;
        this.Listen<OnInGameRestartEvent>(_ => _currentPlayer = null);
    }

    [Template("Prefabs/LevelObjects/CameraTrigger")]
    static SceneObject Build() => new("CameraTrigger", layer: "zone") { new CameraTrigger(), new Collider(Shape.Box(4, 4)) { IsTrigger = true } };
}
