using Mirevale.Gameplay;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Is drawn up by a chain, and falls back once nothing pulls any more. Its origin is its hinge, level with the way.</summary>
public class Drawbridge : Component
{
    const float Length = 9, Thickness = 0.4f;

    /// <summary>From the hinge to where its chain holds it.</summary>
    const float Ring = 6.5f;

    /// <summary>Of the winch, seen from the hinge.</summary>
    static readonly Vector2 Winch = new(-0.8f, 5);

    /// <summary>Metres of chain for each of its picture.</summary>
    const float ChainPicture = 0.4f;

    public HingeJoint Hinge;

    /// <summary>In degrees a second and newton metres.</summary>
    public float Speed = 20, Torque = 60_000;
    public LineVisual Chain;
    public AudioSource Sound;

    SceneObject Deck => Hinge.Object;

    [SceneCall]
    public void Raise() => Hinge.Motor = new(Speed, Torque);

    [SceneCall]
    public void Fall() => Hinge.Motor = null;

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => Fall());

    protected override void OnFrame()
    {
        RattleWhileItRises();
        Chain.Points[0] = Object.ToLocal(Deck.ToWorld(new(Ring, 0)));
        Chain.Repeats = Vector2.Distance(Chain.Points[0], Winch) / ChainPicture;
    }

    void RattleWhileItRises()
    {
        bool rises = Hinge is { Motor: not null, Speed: > 1 };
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
            Hinge = new() { Limits = new(-1, 80) }, Sound = LevelParts.Sound("Audio/Level#winch"),
            Chain = new() { Points = [new(Ring, 0), Winch], Width = 0.18f, Texture = Assets.Get<Texture>("Ropes/lines#chain"), Order = -59 },
        };
        bridge.Sound.Loop = true;
        return new("Drawbridge")
        {
            bridge, bridge.Sound, bridge.Chain, LevelParts.Picture("Movers/drawbridge#winch", -60),
            new SceneObject("deck", layer: "ground")
            {
                bridge.Hinge, new Body { Mass = 80 }, new StartsOver(), new Collider(Shape.Box(Length, Thickness, new(Length / 2, -Thickness / 2))),
                LevelParts.Picture("Movers/drawbridge#deck", -40), LevelParts.Knock("BridgeFall", minImpactDamage: 2000),
            },
        };
    }
}
