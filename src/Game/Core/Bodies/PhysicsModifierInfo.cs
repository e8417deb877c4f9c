namespace Mirevale.Core.Bodies;

/// <summary>Changes a body's drag for a limited time. Multiplies it by a factor, and raises it to at least the minimum.</summary>
/// <param name="ResetTime">Whether to restart the timer. Otherwise, the time is added to what is left.</param>
public readonly record struct PhysicsModifierInfo(float Time, bool ResetTime, float MinDrag, float MinAngularDrag, float DragFactor, float AngularDragFactor);
