namespace Mirevale.Stick.Core.Limbs;

/// <summary>Converts between a limb of the ragdoll and the same limb of the skeleton.</summary>
public record struct SPtoAConvert
{
    public string limbName;

    /// <summary>The position of the ragdoll's limb in the local space of the skeleton's limb.</summary>
    public Vector2 relativePosition;

    /// <summary>The angle from the skeleton's limb to the ragdoll's limb, in degrees.</summary>
    public float fromToRotation;
}
