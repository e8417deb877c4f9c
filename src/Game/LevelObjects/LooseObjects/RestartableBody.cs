using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>A body that lies where it lay at first when the player goes back to his checkpoint.</summary>
public class RestartableBody : Component, ILevelRestartable
{
    Body _body;
    Transform2D _startTransform;
    bool _wasKinematic;

    public void OnLevelRestart()
    {
        Object.LocalTransform = _startTransform;
        _body.Kinematic = _wasKinematic;
        (_body.Velocity, _body.Spin) = (default, 0);
    }

    /// <summary>Until then whoever made it may place it.</summary>
    protected override void OnStarted()
    {
        _body = Get<Body>()!;
        (_startTransform, _wasKinematic) = (Object.LocalTransform, _body.Kinematic);
        this.Listen<OnInGameRestartEvent>(_ => OnLevelRestart());
    }
}
