namespace Mirevale.Core.Bodies;

/// <summary>A temporary drag change. The drag is multiplied by a factor, then raised to at least the minimum.</summary>
/// <param name="ResetTime">Whether to restart the timer instead of extending it.</param>
public readonly record struct PhysicsModifierInfo(float Time, bool ResetTime, float MinDrag, float MinAngularDrag, float DragFactor, float AngularDragFactor);
