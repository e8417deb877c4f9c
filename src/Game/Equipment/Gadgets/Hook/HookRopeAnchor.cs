namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Holds a hook's rope where the claw has latched on or the rope bends around a corner. Moves with its collider.</summary>
/// <param name="T">The anchor's visual.</param>
/// <param name="Collider">The collider the anchor is on.</param>
/// <param name="LocalPosition">The anchor's position in the collider's local space.</param>
/// <param name="LocalAngle">The visual's angle relative to the collider.</param>
/// <param name="BendDirection">Which way the rope bends around the corner: 1 for counter-clockwise, −1 for clockwise, 0 for the claw.</param>
public record HookRopeAnchor(SceneObject T, Collider Collider, Vector2 LocalPosition, float LocalAngle, int BendDirection)
{
    public Body? Rb => Collider.Body;
    public bool IsValid => Collider.Exists() && Collider.Enabled && Collider.Object.ActiveInScene;
    public Vector2 Position => Collider.Object.ToWorld(LocalPosition);

    public void UpdateVisual() => (T.Position, T.Angle) = (Position, Collider.Object.ScreenAngle + LocalAngle);
}
