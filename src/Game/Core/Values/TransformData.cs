namespace Mirevale.Core.Values;

/// <summary>How an object stood when this was taken, to put it there again.</summary>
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

    /// <summary>The object keeps the parent it has now.</summary>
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
