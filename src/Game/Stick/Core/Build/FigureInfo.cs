using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Stick.Core.Build;

/// <summary>All numbers of the figure: its build, its strength, its habits.</summary>
public class FigureInfo : DataAsset
{
    public static FigureInfo Current => Assets.Get<FigureInfo>("Stick/Figure")!;

    /// <summary>By the part of the body, without its side: "arm1" is both upper arms.</summary>
    public Dictionary<string, LimbSettings> Limbs = [];

    /// <summary>Stiffness of a leg's joints at each strength, in newton metres a radian.</summary>
    public Dictionary<JointsParamsState, float> JointSprings = [];

    /// <summary>The damper's share of the spring, and what it has besides: else weak arms would swing for ever.</summary>
    public float JointDamping, JointFriction;

    public RagdollInfo Ragdoll = new();
    public GrabSettings Hands = new();

    /// <summary>From the ragdoll's pose into the animation.</summary>
    public SLerpSettings GetUp;

    public LimbSettings this[string limbName] => Limbs[Part(limbName)];

    /// <summary>The part of the body that a limb is: "arm1" for "rarm1".</summary>
    public static string Part(string limbName) => limbName is ['r' or 'l', .. { Length: 4 } part] ? part : limbName;
}
