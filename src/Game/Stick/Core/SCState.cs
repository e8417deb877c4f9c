namespace Mirevale.Stick.Core;

/// <summary>How a figure moves: by animation, by physics, or by a mix of both.</summary>
public enum SCState
{
    none = 0,
    animation = 1,
    physics = 2,
    a_to_p = 3,
    p_to_a = 4,   // blending from the ragdoll back into the animation
    shoot_mode = 5,   // moves as a ragdoll, but is drawn as an animated skeleton that aims
}
