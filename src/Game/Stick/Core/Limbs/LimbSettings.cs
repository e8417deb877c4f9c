namespace Mirevale.Stick.Core.Limbs;

/// <summary>How a limb is built. In metres, on a figure that stands and faces right.</summary>
public class LimbSettings
{
    /// <summary>Where its joint is, from the hip.</summary>
    public Vector2 Joint;

    /// <summary>From the joint to the far end of the bone.</summary>
    public Vector2 Bone;

    /// <summary>What can be touched of it: all that lies within the radius of a line, which is the bone unless its ends are given here.</summary>
    public Vector2? From, To;
    public float Radius;

    /// <summary>A foot ends bluntly, or it couldn't be stood on: only so much is cut off its corners.</summary>
    public float? Corner;

    /// <summary>Its joint's strength next to that of a leg.</summary>
    public float Strength = 1;

    /// <summary>In newton metres for each radian, the most that its joint ever has: arms as strong as legs would lift whoever lies on his face.</summary>
    public float MostSpring = float.PositiveInfinity;

    /// <summary>The share of that strength that the hardest hit leaves to it.</summary>
    public float LeastFirmness = 0.3f;

    /// <summary>By how many degrees it trails behind while the figure turns itself.</summary>
    public float TurnLag;

    /// <summary>In kilograms a cubic metre, if it floats otherwise than the rest.</summary>
    public float? Density;

    /// <summary>Of the skeleton's limb, whose bone lies along its x.</summary>
    internal float SkeletonAngle => Geometry.AngleOf(Bone);

    /// <summary>Of the ragdoll's limb: upright, but the feet point their heads forward.</summary>
    internal float RagdollAngle => SkeletonAngle + (Bone.Y < 0 ? 90 : -90);
}
