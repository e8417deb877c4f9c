using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>Bodies that hang still until they are freed. When the player goes back to his checkpoint they are held again, where they were.</summary>
public abstract class HeldPieces : Component
{
    Transform2D[] _startTransforms = [];

    protected abstract Body[] Pieces { get; }

    [SceneCall]
    public virtual void LevelReset()
    {
        SetFree(false);
        foreach ((int i, Body piece) in Pieces.Index())
            piece.Object.LocalTransform = _startTransforms[i];
    }

    protected override void OnStarted()
    {
        _startTransforms = [.. Pieces.Select(static piece => piece.Object.LocalTransform)];
        this.Listen<OnInGameRestartEvent>(_ => LevelReset());
    }

    protected void SetFree(bool isFree)
    {
        foreach (Body piece in Pieces)
            piece.Kinematic = !isFree;
    }
}
