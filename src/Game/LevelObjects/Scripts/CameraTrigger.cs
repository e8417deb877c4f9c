using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>As long as the player is in this zone, he is seen in a view of its own.</summary>
public class CameraTrigger : Component, ITriggerListener
{
    /// <summary>In game seconds after the level was loaded, and after each return to the checkpoint. Until then the player may only be passing through.</summary>
    const double ActivationDelay = 0.5;

    public TempFollowSettings view = new();

    SPlayer? _currentPlayer;

    /// <summary>How he is seen since he came in. The next zone may have put its own view in its place before he leaves.</summary>
    TempFollowSettings? _activeView;
    double _startTime;

    static CameraFollow Camera => CameraFollow.inst!;

    bool CanActivate => Enabled && Clock.Now >= Math.Max(_startTime, LevelController.instance.inGameRestartTime) + ActivationDelay;

    public void TriggerStays(Collider own, Collider other)
    {
        if (_currentPlayer != null || SPlayer.Of(other) is not { controller.State.Value: not SCState.shoot_mode } player || !CanActivate)
            return;   // who aims has to see himself, and what he points at
        _currentPlayer = player;
        Stop();
        _activeView = Camera.TempFollow(view);
    }

    public void TriggerExited(Collider own, Collider other)
    {
        if (!Enabled || _currentPlayer == null || SPlayer.Of(other) != _currentPlayer)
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
