namespace Mirevale.Stick.Core.Limbs;

/// <summary>Where a limb of the ragdoll lies on the same limb of the skeleton.</summary>
public record struct SPtoAConvert
{
    public string limbName;

    /// <summary>The ragdoll limb's place in the skeleton limb.</summary>
    public Vector2 relativePosition;

    /// <summary>Degrees from the skeleton limb to the ragdoll limb.</summary>
    public float fromToRotation;
}
