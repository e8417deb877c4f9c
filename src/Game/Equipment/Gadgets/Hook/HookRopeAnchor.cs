namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>What holds the line: the thing that the claw bit, or a corner that it lies around. It moves with that thing.</summary>
/// <param name="T">Its picture.</param>
/// <param name="Collider">The thing.</param>
/// <param name="LocalPosition">On the thing.</param>
/// <param name="LocalAngle">Of the picture, on the thing.</param>
/// <param name="BendDirection">The way he swung around the corner, 1 is counter-clockwise; 0 for the claw.</param>
public record HookRopeAnchor(SceneObject T, Collider Collider, Vector2 LocalPosition, float LocalAngle, int BendDirection)
{
    public Body? Rb => Collider.Body;
    public bool IsValid => Collider.Exists() && Collider.Enabled && Collider.Object.ActiveInScene;
    public Vector2 Position => Collider.Object.ToWorld(LocalPosition);

    public void UpdateVisual() => (T.Position, T.Angle) = (Position, Collider.Object.ScreenAngle + LocalAngle);
}
