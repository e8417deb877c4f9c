using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>Bodies that hang still until they are freed. When the player goes back to his checkpoint they are held again, where they were.</summary>
public abstract class HeldPieces : Component
{
    Transform2D[] _places = [];

    protected abstract Body[] Pieces { get; }

    [SceneCall]
    public virtual void LevelReset()
    {
        Free(false);
        foreach ((int i, Body piece) in Pieces.Index())
            piece.Object.LocalTransform = _places[i];
    }

    protected override void OnStarted()
    {
        _places = [.. Pieces.Select(static piece => piece.Object.LocalTransform)];
        this.Listen<OnInGameRestartEvent>(_ => LevelReset());
    }

    protected void Free(bool free)
    {
        foreach (Body piece in Pieces)
            piece.Kinematic = !free;
    }
}
