namespace Mirevale.Stick.Core;

/// <summary>What moves a figure.</summary>
public enum SCState
{
    none = 0,
    animation = 1,
    physics = 2,
    a_to_p = 3,

    /// <summary>The ragdoll is led back into the animation.</summary>
    p_to_a = 4,

    /// <summary>The skeleton is seen on the ragdoll's place, with its arms on the weapon.</summary>
    shoot_mode = 5,
}
