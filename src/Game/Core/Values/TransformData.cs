namespace Mirevale.Core.Values;

/// <summary>Stores an object's position, rotation and scale so they can be restored later.</summary>
public class TransformData
{
    public SceneObject? parent;
    public Vector2 position;
    public float rotation;
    public bool flipped;
    public Vector2 scale;
    public Space space;

    public enum Space
    {
        Local = 0,
        Global = 1,
    }

    /// <summary>Restores everything except the parent.</summary>
    public void Apply(SceneObject transform)
    {
        transform.Flipped = flipped;
        transform.Scale = scale;
        if (space == Space.Global)
            (transform.Position, transform.Angle) = (position, rotation);
        else
            (transform.LocalPosition, transform.LocalAngle) = (position, rotation);
    }

    public TransformData Copy() => (TransformData)MemberwiseClone();
}
