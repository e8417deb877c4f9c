namespace Mirevale.Stick.Core.Build;

/// <summary>Gives figures unusual proportions.</summary>
public class Mutations : FigureComponent
{
    public bool AppliedMutations { get; private set; }

    /// <summary>Randomly resizes the figure or some of its limbs, and gives larger figures more health. Later calls do nothing.</summary>
    public void ApplyMutations()
    {
        if (AppliedMutations)
            return;
        AppliedMutations = true;
        float groundHeight = Ragdoll.GetBounds().Low.Y, oldMass = TotalMass;
        ScaleLimbs();
        ScaleJointStrength(TotalMass / oldMass);
        Ragdoll.ReattachLimbs(groundHeight);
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
        Vector2? uniformScale = MRandom.Chance(0.2f) ? new(MRandom.Chance(0.7f) ? MRandom.Range(1.75f, 2.5f) : MRandom.Range(0.25f, 0.5f)) : null;
        Vector2 legs = GetRandomScale("leg", size);   // the same for both legs, or the figure couldn't stand
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            limb.t.Scale = uniformScale ?? (limb.limbName.Contains("leg") ? legs : GetRandomScale(limb.limbName, size));
            limb.rb.Mass *= limb.t.Scale.X * limb.t.Scale.Y;
        }
    }

    /// <summary>Strengthens the joints of heavier figures and longer limbs, because they have more weight to hold.</summary>
    void ScaleJointStrength(float massRatio)
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
            limb.jointStrength = massRatio * limb.t.Scale.Y;
        Ragdoll.SetJointParams(Ragdoll.jointParamsState);
    }

    /// <summary>Returns a random scale with a 30 % chance, and 1 otherwise. Only heads change in width as well as in length.</summary>
    static Vector2 GetRandomScale(string limb, float size)
    {
        if (!MRandom.Chance(0.3f))
            return Vector2.One;
        float length = size * MRandom.Range(0.5f, 1.5f) * (MRandom.Chance(0.6f) ? 1.5f : 1 / 1.5f);
        return new(limb == "head" ? length : 1, length);
    }
}
