using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Is drawn up by a chain, and falls back once nothing pulls any more. Lying down, it can tip over its far end. Its origin is its hinge, level with the way.</summary>
public class Drawbridge : Component, IStuckExemption
{
    public const float Length = 9;
    const float Thickness = 0.4f;

    /// <summary>Of the planks on this side of the hinge, which rise only when it tips.</summary>
    public const float RampLength = 3;
    const float RampThickness = 0.1f;

    /// <summary>In degrees: how it lies, and how steeply it tips.</summary>
    const float LoweredAngle = -1, TippedAngle = -24, RaisedAngle = 80;

    /// <summary>In game seconds, until it sinks back.</summary>
    const float TipTime = 3.5f;

    /// <summary>From the hinge to where its chain holds it.</summary>
    const float ChainAttachment = 6.5f;

    /// <summary>Of the winch, seen from the hinge.</summary>
    static readonly Vector2 WinchPosition = new(-0.8f, 5);

    /// <summary>In its middle, so that no corner gets caught on the banks.</summary>
    static readonly Vector2 TipPivot = new(Length, -0.6f * Thickness);

    /// <summary>Metres of chain for each of its picture.</summary>
    const float ChainLinkLength = 0.4f;

    public HingeJoint Hinge;

    /// <summary>In degrees a second and newton metres.</summary>
    public float Speed = 20, Torque = 60_000;
    public LineVisual Chain;
    public Collider RampCollider;
    public AudioSource Sound;

    Routine? _tipRoutine;

    SceneObject Deck => Hinge.Object;

    [SceneCall]
    public void Raise() => Hinge.Motor = new(Speed, Torque);

    [SceneCall]
    public void Fall() => Hinge.Motor = null;

    public bool IsDown => Hinge is { Motor: null, Angle: < LoweredAngle + 5 };

    bool IStuckExemption.IsPlayerWaiting => IsMoving;
    bool IsMoving => Hinge.Speed is > 1 or < -1;

    /// <summary>Lifts its near end, and sinks back: whoever lies there slides over to the far bank.</summary>
    [SceneCall]
    public void Tip() => _tipRoutine = Run(TipOver());

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ =>
    {
        _tipRoutine?.Stop();
        SetPivot(default, LoweredAngle);
        Fall();
    });

    protected override void OnFrame()
    {
        UpdateWinchSound();
        Chain.Points[0] = Object.ToLocal(Deck.ToWorld(new(ChainAttachment, 0)));
        Chain.Repeats = Vector2.Distance(Chain.Points[0], WinchPosition) / ChainLinkLength;
    }

    IEnumerator<After> TipOver()
    {
        SetPivot(TipPivot, TippedAngle);
        Hinge.Motor = new(-2 * Speed, Torque);
        yield return After.Seconds(TipTime);
        Hinge.Motor = new(Speed, Torque);
        yield return After.True(() => Hinge.Angle > LoweredAngle);
        SetPivot(default, LoweredAngle);
        Fall();
    }

    /// <summary>This point of the deck stays where it is when the bridge lies.</summary>
    void SetPivot(Vector2 pivot, float minAngle)
    {
        (Hinge.Anchor, Hinge.OtherAnchor) = (pivot, Object.ToWorld(pivot));
        Hinge.Limits = new(minAngle, RaisedAngle);
        RampCollider.Enabled = pivot == TipPivot;
    }

    void UpdateWinchSound()
    {
        bool isRising = Hinge.Motor != null && IsMoving;
        if (isRising && !Sound.IsPlaying)
            Sound.Play();
        else if (!isRising)
            Sound.Stop();
    }

    [Template("Prefabs/LevelObjects/Drawbridge")]
    static SceneObject Build()
    {
        var bridge = new Drawbridge
        {
            Hinge = new() { Limits = new(LoweredAngle, RaisedAngle) }, Sound = LevelParts.Sound("Audio/Level#winch"),
            RampCollider = new(Shape.Box(RampLength, RampThickness, new(-RampLength / 2, RampThickness / 2 + 0.02f))) { Enabled = false },
            Chain = new() { Points = [new(ChainAttachment, 0), WinchPosition], Width = 0.18f, Texture = Assets.Get<Texture>("Ropes/lines#chain"), Order = -59 },
        };
        bridge.Sound.Loop = true;
        return new("Drawbridge")
        {
            bridge, bridge.Sound, bridge.Chain, LevelParts.Picture("Movers/drawbridge#winch", -60),
            new SceneObject("deck", layer: "ground")
            {
                bridge.Hinge, new Body { Mass = 80 }, new RestartableBody(), new Collider(Shape.Box(Length, Thickness, new(Length / 2, -Thickness / 2))),
                bridge.RampCollider, LevelParts.Picture("Movers/drawbridge#deck", -40), new SceneObject("ramp") { LevelParts.Picture("Movers/drawbridge#ramp", -75) }, LevelParts.ImpactSound("BridgeFall", minImpactDamage: 2000),
            },
        };
    }
}
