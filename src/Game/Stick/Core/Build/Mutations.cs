namespace Mirevale.Stick.Core.Build;

/// <summary>Figures that came out a little different.</summary>
public class Mutations : FigureComponent
{
    public bool AppliedMutations { get; private set; }

    /// <summary>Makes the whole figure or some of its limbs larger or smaller, once. The larger it is, the more it bears.</summary>
    public void ApplyMutations()
    {
        if (AppliedMutations)
            return;
        AppliedMutations = true;
        float ground = Ragdoll.GetBounds().Low.Y, usualWeight = TotalMass;
        ScaleLimbs();
        ScaleJointStrength(TotalMass / usualWeight);
        Ragdoll.ReattachLimbs(ground);
        float toughness = Ragdoll.physicsLimbs.Sum(static limb => MathF.Sqrt(limb.t.Scale.X * limb.t.Scale.Y) * SUtils.shotDamageModificators[limb.limbName]);
        Figure.SetMaxHealth(Figure.maxHealth * toughness / SUtils.shotDamageModificators.Values.Sum());
    }

    float TotalMass => Ragdoll.physicsLimbs.Sum(static limb => limb.rb.Mass);

    void ScaleLimbs()
    {
        float size = 1;
        if (MRandom.Chance(0.1f))
            size = MRandom.Range(1.5f, 2.5f);
        if (MRandom.Chance(0.1f))
            size /= MRandom.Range(1.5f, 2.5f);
        Vector2? whole = MRandom.Chance(0.2f) ? new(MRandom.Chance(0.7f) ? MRandom.Range(1.75f, 2.5f) : MRandom.Range(0.25f, 0.5f)) : null;
        Vector2 legs = GetRandomScale("leg", size);   // on two that differ it couldn't stand
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            limb.t.Scale = whole ?? (limb.limbName.Contains("leg") ? legs : GetRandomScale(limb.limbName, size));
            limb.rb.Mass *= limb.t.Scale.X * limb.t.Scale.Y;
        }
    }

    /// <summary>Joints have more to hold in a heavier figure, and on longer limbs.</summary>
    void ScaleJointStrength(float weight)
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
            limb.jointStrength = weight * limb.t.Scale.Y;
        Ragdoll.SetJointParams(Ragdoll.jointParamsState);
    }

    /// <summary>Three of ten limbs are longer or shorter; a head grows in all directions.</summary>
    static Vector2 GetRandomScale(string limb, float size)
    {
        if (!MRandom.Chance(0.3f))
            return Vector2.One;
        float length = size * MRandom.Range(0.5f, 1.5f) * (MRandom.Chance(0.6f) ? 1.5f : 1 / 1.5f);
        return new(limb == "head" ? length : 1, length);
    }
}
