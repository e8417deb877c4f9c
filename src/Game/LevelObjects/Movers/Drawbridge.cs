using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A drawbridge that falls when nothing holds it up. Once down, it can tip to slide figures to the far bank. The origin is the hinge, level with the road.</summary>
public class Drawbridge : Component, IStuckExemption
{
    public const float Length = 9;   // metres
    const float Thickness = 0.4f;   // metres
    public const float RampLength = 3;   // length of the planks in front of the hinge, in metres; they only rise when the bridge tips
    const float RampThickness = 0.1f;   // metres
    const float LoweredAngle = -1, TippedAngle = -24, RaisedAngle = 80;   // degrees
    const float TipTime = 3.5f;   // seconds before the tipped bridge sinks back
    const float ChainAttachment = 6.5f;   // metres from the hinge

    static readonly Vector2 WinchPosition = new(-0.8f, 5);   // relative to the hinge
    static readonly Vector2 TipPivot = new(Length, -0.6f * Thickness);   // relative to the hinge; inside the deck, so its corners don't catch on the banks

    const float ChainLinkLength = 0.4f;   // metres of chain per repeat of the texture

    public HingeJoint Hinge;
    public float Speed = 20,   // degrees per second
        Torque = 60_000;   // N·m
    public LineVisual Chain;
    public Collider DeckCollider, RampCollider;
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

    /// <summary>Raises the near end for a few seconds, so a figure lying on the bridge slides to the far bank.</summary>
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
        Hinge.Motor = new(-Speed, Torque);   // no faster, or it throws figures into the air
        yield return After.Seconds(TipTime);
        Hinge.Motor = new(Speed, Torque);
        yield return After.True(() => Hinge.Angle > LoweredAngle);
        SetPivot(default, LoweredAngle);
        Fall();
    }

    void SetPivot(Vector2 pivot, float minAngle)
    {
        (Hinge.Anchor, Hinge.OtherAnchor) = (pivot, Object.ToWorld(pivot));
        Hinge.Limits = new(minAngle, RaisedAngle);
        RampCollider.Enabled = pivot == TipPivot;
        DeckCollider.Surface = pivot == TipPivot ? LevelParts.SlipperySurface : new();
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
            Hinge = new() { Limits = new(LoweredAngle, RaisedAngle) }, Sound = LevelParts.CreateSound("Audio/Level#winch"),
            DeckCollider = new(Shape.Box(Length, Thickness, new(Length / 2, -Thickness / 2))),
            RampCollider = new(Shape.Box(RampLength, RampThickness, new(-RampLength / 2, RampThickness / 2 + 0.02f))) { Enabled = false, Surface = LevelParts.SlipperySurface },
            Chain = new() { Points = [new(ChainAttachment, 0), WinchPosition], Width = 0.18f, Texture = Assets.Get<Texture>("Ropes/lines#chain"), Order = -59 },
        };
        bridge.Sound.Loop = true;
        return new("Drawbridge")
        {
            bridge, bridge.Sound, bridge.Chain, LevelParts.CreatePicture("Movers/drawbridge#winch", -60),
            new SceneObject("deck", layer: "ground")
            {
                bridge.Hinge, new Body { Mass = 80 }, new RestartableBody(), bridge.DeckCollider, bridge.RampCollider,
                LevelParts.CreatePicture("Movers/drawbridge#deck", -40), new SceneObject("ramp") { LevelParts.CreatePicture("Movers/drawbridge#ramp", -75) }, LevelParts.CreateImpactSound("BridgeFall", minImpactDamage: 2000),
            },
        };
    }
}
