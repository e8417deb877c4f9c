namespace Mirevale.Stick.Core.Build;

/// <summary>A figure has two bodies of the same fourteen limbs.</summary>
public enum StickModel
{
    None = 0,
    Animation = 1,
    Physics = 2,
}
