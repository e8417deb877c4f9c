namespace Mirevale.Stick.Core.Limbs;

/// <summary>A limb's size, shape and strength. Positions are in metres, for a standing figure that faces right.</summary>
public class LimbSettings
{
    /// <summary>The joint's position, relative to the hip.</summary>
    public Vector2 Joint;

    /// <summary>The offset from the joint to the end of the bone.</summary>
    public Vector2 Bone;

    /// <summary>The ends of the collider's centre line, relative to the joint. If null, the line runs along the bone.</summary>
    public Vector2? From, To;
    public float Radius;

    /// <summary>If set, the limb's collider is a box with this much cut off each corner, in metres. Used for feet, which need flat soles to stand on.</summary>
    public float? Corner;
    public float Strength = 1;   // joint strength, relative to the legs

    /// <summary>The joint's maximum stiffness, in N·m/rad. Keeps the arms weaker than the legs, or a figure lying on its face would push itself up.</summary>
    public float MaxSpring = float.PositiveInfinity;

    /// <summary>The fraction of the joint's strength that remains after the hardest hits.</summary>
    public float MinStrength = 0.3f;
    public float TurnLag;   // degrees the limb trails behind while the player rotates the figure

    /// <summary>The limb's density in kg/m³. Only set for limbs that should float better or worse than the others.</summary>
    public float? Density;

    /// <summary>The angle of the skeleton's limb in a standing figure. Its bone runs along the local x axis.</summary>
    internal float SkeletonAngle => Geometry.AngleOf(Bone);

    /// <summary>The angle of the ragdoll's limb in a standing figure: 0 for all limbs except the feet.</summary>
    internal float RagdollAngle => SkeletonAngle + (Bone.Y < 0 ? 90 : -90);
}
