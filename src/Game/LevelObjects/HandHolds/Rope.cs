using Korvo.Ropes;
using Mirevale.Equipment.Ropes;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A chain that hangs still until a figure grabs it.</summary>
public class Rope : ReleasableBodies, IGrabListener
{
    static readonly EngineLogger _log = new("Rope");

    public Vector2 minMaxPiecesMass = Vector2.One;   // mass of the top and bottom pieces, in kg
    public Curve massCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));
    public bool useLevelReset = true;   // if off, the chain keeps swinging when the player returns to a checkpoint

    Body[] _ropePieces = [];
    Body _top;
    Pendulum? _pendulum;

    public bool activated { get; private set; }
    protected override Body[] Bodies => _ropePieces;

    [SceneCall]
    public void ActivateRope()
    {
        if (activated)
            return;
        activated = true;
        SetReleased(true);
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
            piece.Mass = float.Lerp(minMaxPiecesMass.X, minMaxPiecesMass.Y, Math.Clamp(massCurve.Evaluate((float)i / _ropePieces.Length), 0, 1));
    }

    /// <summary>Ties the piece the figure has grabbed to the top of the chain. Otherwise, the figure's weight would pull the links apart.</summary>
    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        _log.Info($"OnGrab {grabLimb.limbName}");
        ActivateRope();
        if (_pendulum.Exists())
            return;
        Physics.UseFineSubsteps(GrabRope.FinePhysicsTime);
        _pendulum = connectionRb.Object.Add(new Pendulum { Body = connectionRb, TakesUpSlack = false, AlignmentStiffness = 25 });
        _pendulum.AttachRope(connectionRb.Object.Add(new TetherJoint { OtherBody = _top, Anchor = connectionRb.Object.ToLocal(grabLimb.grabPoint.Position), OtherAnchor = default }), grabLimb.limb.GetInParents<SPController>()!);
        ShiftDrawOrder(VerletRope.HeldOrderOffset);
    }

    /// <summary>Removes the tie to the top of the chain once the figure has let go with both hands.</summary>
    public void OnUngrab(GrabLimb grabLimb)
    {
        if (!_pendulum.Exists() || Array.Exists(_ropePieces, piece => _pendulum.Figure!.Holds(piece.Object)))
            return;
        _pendulum.Rope?.Destroy();
        _pendulum.Destroy();
        ShiftDrawOrder(-VerletRope.HeldOrderOffset);
    }

    protected override void OnStarted()
    {
        _top = Object.Children[0].Get<Body>()!;   // the first child is what the chain hangs from
        _ropePieces = [.. Object.Children.Skip(1).Select(static child => child.Get<Body>()).OfType<Body>()];
        ConfigureRopeMass();
        base.OnStarted();
    }

    void ShiftDrawOrder(int offset)
    {
        foreach (Body piece in _ropePieces)
            piece.Get<SpriteVisual>()!.Order += offset;
    }
}
