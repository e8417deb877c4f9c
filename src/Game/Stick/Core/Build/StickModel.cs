namespace Mirevale.Stick.Core.Build;

/// <summary>A figure's two bodies: an animated skeleton and a ragdoll. Both have the same 14 limbs.</summary>
public enum StickModel
{
    None = 0,
    Animation = 1,
    Physics = 2,
}
