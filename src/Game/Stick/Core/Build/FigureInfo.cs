using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Stick.Core.Build;

/// <summary>The settings all figures share: their proportions, strength and movement.</summary>
public class FigureInfo : DataAsset
{
    public static FigureInfo Current => Assets.Get<FigureInfo>("Stick/Figure")!;

    /// <summary>Limb settings by body part, without the side: "arm1" is for both upper arms.</summary>
    public Dictionary<string, LimbSettings> Limbs = [];

    /// <summary>The stiffness of the leg joints for each joint strength, in N·m/rad. Other limbs can be weaker or stronger than the legs.</summary>
    public Dictionary<JointsParamsState, float> JointSprings = [];

    public float JointDamping,   // as a fraction of the stiffness
        JointFriction;   // added to the damping, because weak arms would otherwise swing forever

    public RagdollInfo Ragdoll = new();
    public GrabSettings Hands = new();

    /// <summary>The settings for getting up, when the ragdoll blends back into the animation.</summary>
    public SLerpSettings GetUp;

    public LimbSettings this[string limbName] => Limbs[GetBodyPart(limbName)];

    /// <summary>Returns the body part without its side, e.g. "arm1" for "rarm1".</summary>
    public static string GetBodyPart(string limbName) => limbName is ['r' or 'l', .. { Length: 4 } part] ? part : limbName;
}
