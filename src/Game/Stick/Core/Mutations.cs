using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Stick.Core;

/// <summary>Figures that came out a little different.</summary>
public class Mutations : FigurePart
{
    public bool AppliedMutations { get; private set; }

    /// <summary>Makes the whole figure or some of its limbs larger or smaller, once. The larger it is, the more it bears.</summary>
    public void ApplyMutations()
    {
        if (AppliedMutations)
            return;
        AppliedMutations = true;
        float size = 1, bears = 0;
        if (MRandom.Chance(0.1f))
            size = MRandom.Range(1.5f, 2.5f);
        if (MRandom.Chance(0.1f))
            size /= MRandom.Range(1.5f, 2.5f);
        Vector2? whole = MRandom.Chance(0.2f) ? new(MRandom.Chance(0.7f) ? MRandom.Range(1.75f, 2.5f) : MRandom.Range(0.25f, 0.5f)) : null;
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            Vector2 scale = whole ?? DrawScale(limb, size);
            Scale(limb, scale);
            bears += MathF.Sqrt(scale.X * scale.Y) * SUtils.shotDamageModificators[limb.limbName];
        }
        Figure.SetMaxHealth(Figure.maxHealth * bears / SUtils.shotDamageModificators.Values.Sum());
    }

    /// <summary>Three of ten limbs are longer or shorter; a head grows in all directions.</summary>
    static Vector2 DrawScale(SPhysicsLimb limb, float size)
    {
        if (!MRandom.Chance(0.3f))
            return Vector2.One;
        float length = size * MRandom.Range(0.5f, 1.5f) * (MRandom.Chance(0.6f) ? 1.5f : 1 / 1.5f);
        return new(limb.limbName == "head" ? length : 1, length);
    }

    /// <summary>What hangs on the limb moves with its end, since joints are places on their limbs.</summary>
    static void Scale(SPhysicsLimb limb, Vector2 scale)
    {
        limb.t.Scale *= scale;
        limb.rb.Mass *= scale.X * scale.Y;
    }
}
