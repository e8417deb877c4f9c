namespace Korvo.Physics;

/// <summary>One place on something long. Its owner moves it, and takes it out of the world when it goes.</summary>
public class MPoint(Vector2 center, int layer, string name) : IMBody
{
    readonly MPointCollider _collider = new() { Center = center };

    public MPoint(MPoint other) : this(other.Position, other.Layer, other.Name)
    {
    }

    /// <summary>What it is a place of.</summary>
    public SceneObject? Parent;

    public string Name => name;
    public int Layer => layer;
    public IMCollider Collider => _collider;
    public Vector2 Position => _collider.Center;

    public void SetPosition(Vector2 position) => _collider.Center = position;
}
