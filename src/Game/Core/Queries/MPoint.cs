namespace Korvo.Physics;

/// <summary>A point on a long object such as a rope. Its owner has to move it and keep it registered in <see cref="MPhysics"/>.</summary>
public class MPoint(Vector2 center, int layer, string name) : IMBody
{
    readonly MPointCollider _collider = new() { Center = center };

    public MPoint(MPoint other) : this(other.Position, other.Layer, other.Name)
    {
    }

    public SceneObject? Parent;   // the object this point belongs to

    public string Name => name;
    public int Layer => layer;
    public IMCollider Collider => _collider;
    public Vector2 Position => _collider.Center;

    public void SetPosition(Vector2 position) => _collider.Center = position;
}
