namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>What holds the line: the thing that the claw bit, or a corner that it lies around. It moves with that thing.</summary>
/// <param name="T">Its picture.</param>
/// <param name="Held">The thing.</param>
/// <param name="Place">On the thing.</param>
/// <param name="Turn">Of the picture, on the thing.</param>
/// <param name="BendDirection">The way he swung around the corner, 1 is counter-clockwise; 0 for the claw.</param>
public record HookRopeAnchor(SceneObject T, Collider Held, Vector2 Place, float Turn, int BendDirection)
{
    public Body? Rb => Held.Body;
    public bool IsThere => Held.Exists() && Held.Enabled && Held.Object.ActiveInScene;
    public Vector2 Position => Held.Object.ToWorld(Place);

    public void Draw() => (T.Position, T.Angle) = (Position, Held.Object.ScreenAngle + Turn);
}
