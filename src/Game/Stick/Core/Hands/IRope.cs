using Korvo.Physics;

namespace Mirevale.Stick.Core.Hands;

/// <summary>A rope that hands can grab. It consists of points rather than colliders.</summary>
public interface IRope
{
    /// <summary>Returns the object the hand should hold on to, positioned at the palm. Returns null if the rope can't be grabbed at the moment.</summary>
    SceneObject? Grab(SPController controller, MPoint point, Vector2 velocity, Vector2 palm);
}
