namespace Mirevale.Core.Bodies;

/// <summary>A drag for a while: a body's own times a factor, and at least so much.</summary>
/// <param name="ResetTime">The time begins anew; otherwise it is added to what is left.</param>
public readonly record struct PhysicsModifierInfo(float Time, bool ResetTime, float MinDrag, float MinAngularDrag, float DragFactor, float AngularDragFactor);
