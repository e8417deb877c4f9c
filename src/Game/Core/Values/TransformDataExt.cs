namespace Mirevale.Core.Values;

public static class TransformDataExt
{
    public static TransformData GetData(this SceneObject transform, TransformData.Space space)
    {
        bool isGlobal = space == TransformData.Space.Global;
        return new()
        {
            space = space,
            parent = transform.Parent,
            position = isGlobal ? transform.Position : transform.LocalPosition,
            rotation = isGlobal ? transform.Angle : transform.LocalAngle,
            flipped = transform.Flipped,
            scale = transform.Scale,
        };
    }
}
