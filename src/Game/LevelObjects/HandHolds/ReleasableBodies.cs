using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>Holds bodies in place until they're released. Puts them back when the player returns to a checkpoint.</summary>
public abstract class ReleasableBodies : Component
{
    Transform2D[] _startTransforms = [];

    protected abstract Body[] Bodies { get; }

    [SceneCall]
    public virtual void LevelReset()
    {
        SetReleased(false);
        foreach ((int i, Body body) in Bodies.Index())
            body.Object.LocalTransform = _startTransforms[i];
    }

    protected override void OnStarted()
    {
        _startTransforms = [.. Bodies.Select(static body => body.Object.LocalTransform)];
        this.Listen<OnInGameRestartEvent>(_ => LevelReset());
    }

    protected void SetReleased(bool isReleased)
    {
        foreach (Body body in Bodies)
            body.Kinematic = !isReleased;
    }
}
