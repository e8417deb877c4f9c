using Korvo.Ropes;
using Mirevale.Equipment.Ropes;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A chain: it hangs still until somebody takes hold of it.</summary>
public class Rope : HeldPieces, IGrabListener
{
    static readonly EngineLogger _log = new("Rope");

    /// <summary>Of the first piece, and of one after the last.</summary>
    public Vector2 minMaxPiecesMass = Vector2.One;
    public Curve massCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>Off, it goes on swinging when the player goes back to his checkpoint.</summary>
    public bool useLevelReset = true;

    Body[] _ropePieces = [];
    Body _top;
    Pendulum? _pendulum;

    public bool activated { get; private set; }
    protected override Body[] Pieces => _ropePieces;

    [SceneCall]
    public void ActivateRope()
    {
        if (activated)
            return;
        activated = true;
        SetFree(true);
    }

    public override void LevelReset()
    {
        if (!useLevelReset)
            return;
        activated = false;
        base.LevelReset();
    }

    public void ConfigureRopeMass()
    {
        foreach ((int i, Body piece) in _ropePieces.Index())
            piece.Mass = float.Lerp(minMaxPiecesMass.X, minMaxPiecesMass.Y, Math.Clamp(massCurve.At((float)i / _ropePieces.Length), 0, 1));
    }

    /// <summary>A line from the held piece to the top bears most of the weight, or the links would gape.</summary>
    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        _log.Info($"OnGrab {grabLimb.limbName}");
        ActivateRope();
        if (_pendulum.Exists())
            return;
        Physics.UseFineSubsteps(GrabRope.CatchTime);
        _pendulum = connectionRb.Object.Add(new Pendulum { Body = connectionRb, TakesUpSlack = false, AlignmentStiffness = 25 });
        _pendulum.AttachRope(connectionRb.Object.Add(new TetherJoint { OtherBody = _top, Anchor = connectionRb.Object.ToLocal(grabLimb.grabPoint.Position), OtherAnchor = default }), grabLimb.limb.GetInParents<SPController>()!);
        ChangeOrder(VerletRope.HeldOrder);
    }

    /// <summary>Each hand may hold a piece of its own.</summary>
    public void OnUngrab(GrabLimb grabLimb)
    {
        if (!_pendulum.Exists() || Array.Exists(_ropePieces, piece => _pendulum.Figure!.Holds(piece.Object)))
            return;
        _pendulum.Rope?.Destroy();
        _pendulum.Destroy();
        ChangeOrder(-VerletRope.HeldOrder);
    }

    /// <summary>The first child is what it hangs from.</summary>
    protected override void OnStarted()
    {
        _top = Object.Children[0].Get<Body>()!;
        _ropePieces = [.. Object.Children.Skip(1).Select(static child => child.Get<Body>()).OfType<Body>()];
        ConfigureRopeMass();
        base.OnStarted();
    }

    void ChangeOrder(int order)
    {
        foreach (Body piece in _ropePieces)
            piece.Get<SpriteVisual>()!.Order += order;
    }
}
