using Mirevale.Gameplay;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Is drawn up by a chain, and falls back once nothing pulls any more. Lying down, it can tip over its far end. Its origin is its hinge, level with the way.</summary>
public class Drawbridge : Component, IAwaited
{
    public const float Length = 9;
    const float Thickness = 0.4f;

    /// <summary>Of the planks on this side of the hinge, which rise only when it tips.</summary>
    public const float Ramp = 3;
    const float RampThickness = 0.1f;

    /// <summary>In degrees: how it lies, and how steeply it tips.</summary>
    const float Level = -1, Steepest = -24, Upright = 80;

    /// <summary>In game seconds, until it sinks back.</summary>
    const float TipTime = 3.5f;

    /// <summary>From the hinge to where its chain holds it.</summary>
    const float Ring = 6.5f;

    /// <summary>Of the winch, seen from the hinge.</summary>
    static readonly Vector2 Winch = new(-0.8f, 5);

    /// <summary>In its middle, so that no corner gets caught on the banks.</summary>
    static readonly Vector2 FarEnd = new(Length, -0.6f * Thickness);

    /// <summary>Metres of chain for each of its picture.</summary>
    const float ChainPicture = 0.4f;

    public HingeJoint Hinge;

    /// <summary>In degrees a second and newton metres.</summary>
    public float Speed = 20, Torque = 60_000;
    public LineVisual Chain;
    public Collider RampCollider;
    public AudioSource Sound;

    Routine? _tipping;

    SceneObject Deck => Hinge.Object;

    [SceneCall]
    public void Raise() => Hinge.Motor = new(Speed, Torque);

    [SceneCall]
    public void Fall() => Hinge.Motor = null;

    public bool IsDown => Hinge is { Motor: null, Angle: < Level + 5 };

    bool IAwaited.IsAwaited => IsMoving;
    bool IsMoving => Hinge.Speed is > 1 or < -1;

    /// <summary>Lifts its near end, and sinks back: whoever lies there slides over to the far bank.</summary>
    [SceneCall]
    public void Tip() => _tipping = Run(TipOver());

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ =>
    {
        _tipping?.Stop();
        TurnAround(default, Level);
        Fall();
    });

    protected override void OnFrame()
    {
        RattleWhileItRises();
        Chain.Points[0] = Object.ToLocal(Deck.ToWorld(new(Ring, 0)));
        Chain.Repeats = Vector2.Distance(Chain.Points[0], Winch) / ChainPicture;
    }

    IEnumerator<After> TipOver()
    {
        TurnAround(FarEnd, Steepest);
        Hinge.Motor = new(-2 * Speed, Torque);
        yield return After.Seconds(TipTime);
        Hinge.Motor = new(Speed, Torque);
        yield return After.True(() => Hinge.Angle > Level);
        TurnAround(default, Level);
        Fall();
    }

    /// <summary>This point of the deck stays where it is when the bridge lies.</summary>
    void TurnAround(Vector2 point, float lowest)
    {
        (Hinge.Anchor, Hinge.OtherAnchor) = (point, Object.ToWorld(point));
        Hinge.Limits = new(lowest, Upright);
        RampCollider.Enabled = point == FarEnd;
    }

    void RattleWhileItRises()
    {
        bool rises = Hinge.Motor != null && IsMoving;
        if (rises && !Sound.IsPlaying)
            Sound.Play();
        else if (!rises)
            Sound.Stop();
    }

    [Template("Prefabs/LevelObjects/Drawbridge")]
    static SceneObject Build()
    {
        var bridge = new Drawbridge
        {
            Hinge = new() { Limits = new(Level, Upright) }, Sound = LevelParts.Sound("Audio/Level#winch"),
            RampCollider = new(Shape.Box(Ramp, RampThickness, new(-Ramp / 2, RampThickness / 2 + 0.02f))) { Enabled = false },
            Chain = new() { Points = [new(Ring, 0), Winch], Width = 0.18f, Texture = Assets.Get<Texture>("Ropes/lines#chain"), Order = -59 },
        };
        bridge.Sound.Loop = true;
        return new("Drawbridge")
        {
            bridge, bridge.Sound, bridge.Chain, LevelParts.Picture("Movers/drawbridge#winch", -60),
            new SceneObject("deck", layer: "ground")
            {
                bridge.Hinge, new Body { Mass = 80 }, new StartsOver(), new Collider(Shape.Box(Length, Thickness, new(Length / 2, -Thickness / 2))),
                bridge.RampCollider, LevelParts.Picture("Movers/drawbridge#deck", -40), new SceneObject("ramp") { LevelParts.Picture("Movers/drawbridge#ramp", -75) }, LevelParts.ImpactSound("BridgeFall", minImpactDamage: 2000),
            },
        };
    }
}
