using Korvo.Physics;

namespace Mirevale.Stick.Core.Hands;

/// <summary>Has points instead of colliders for hands to find.</summary>
public interface IRope
{
    /// <summary>What the hand shall hold at its palm; none if nobody can hold on now.</summary>
    SceneObject? Grab(SPController controller, MPoint point, Vector2 velocity, Vector2 palm);
}
