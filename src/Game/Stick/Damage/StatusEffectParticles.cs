using Mirevale.Effects.Bursts;

namespace Mirevale.Stick.Damage;

/// <summary>Creates the flames and poison bubbles on a figure's limbs.</summary>
static class StatusEffectParticles
{
    const int Order = 99;   // sorting order in front of the figure

    static readonly string[] Limbs = ["head", "spine2", "spine0", "rleg2", "lleg2"];
    static readonly ParticleSource LimbSource = ParticleSource.Circle(0.14f);
    static readonly Curve BubbleSizeCurve = new(new(0, 0.6f), new(0.25f, 1), new(1, 0));

    public static void AddTo(SPController ragdoll)
    {
        ragdoll.fireParticles = Array.ConvertAll(Limbs, limb => Add(ragdoll.GetPhysicsLimb(limb)!, ParticleFactory.CreateFlames(rate: 26, LimbSource)));
        ragdoll.poisonParticles = Array.ConvertAll(Limbs, limb => Add(ragdoll.GetPhysicsLimb(limb)!, CreateBubbles()));
    }

    /// <summary>Moves the particles to the corresponding limbs of another body, e.g. from the skeleton to the ragdoll.</summary>
    public static void MoveTo(ISLimbsHolder body, Particles[] particles)
    {
        for (int i = 0; i < particles.Length; i++)
            particles[i].Object.SetParent(body.GetLimb(Limbs[i])!.GetGraphics().Object, keepWorldTransform: false);
    }

    static Particles CreateBubbles() => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#drop"),
        Colors = new((0, Color.Parse("#C7A6FF")), (1, Palette.Violet)),
        Rate = 7,
        Lifetime = new(0.6f, 1),
        Speed = new(0, 0.3f),
        Size = new(0.06f, 0.18f),
        Gravity = -2,
        SizeCurve = BubbleSizeCurve,
    };

    static Particles Add(SPhysicsLimb limb, Particles particles)
    {
        particles.Emits = false;
        particles.InWorldSpace = true;
        particles.Order = Order;
        particles.Source = LimbSource;
        limb.limbSpriteRenderer.Object.Add(new SceneObject("status effect", FigureInfo.Current[limb.limbName].Bone) { particles });
        return particles;
    }
}
