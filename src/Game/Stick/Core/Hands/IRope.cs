using Korvo.Physics;

namespace Mirevale.Stick.Core.Hands;

/// <summary>A rope that hands can grab. It has points instead of colliders.</summary>
public interface IRope
{
    /// <summary>Returns the object for the hand to hold, positioned at the palm, or null if the rope can't be grabbed at the moment.</summary>
    SceneObject? Grab(SPController controller, MPoint point, Vector2 velocity, Vector2 palm);
}
