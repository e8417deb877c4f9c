namespace Mirevale.Stick.Clothes;

/// <summary>Hangs on the picture of a limb or of its clothes, and takes on its colour, such as soot or a hit. Where it would stick in the ground, it lies on it.</summary>
public class Carried : Component
{
    const int Corners = 4, MostWalls = 4;

    static readonly LayerSet Ground = Layers.Set("ground");

    /// <summary>On the limb's picture, which faces right.</summary>
    public Transform2D Rest;

    /// <summary>Its rest, and how the limb lay. Until they change, it stays as it was laid.</summary>
    (Transform2D, Vector2, Vector2) _state;

    protected override void OnCreated() => Rest = Object.LocalTransform;

    /// <summary>In a corner it comes out of the one wall, then out of the other, and in a narrow one it does so again.</summary>
    protected override void OnLateFrame()
    {
        if (GetInChildren<SpriteVisual>() is not { } picture)
            return;
        if (Object.Parent!.Get<SpriteVisual>() is { } limb)
            (picture.Color, picture.Shader, picture.Values) = (limb.Color, limb.Shader, limb.Values);
        (Transform2D, Vector2, Vector2) state = (Rest, Object.Parent.Position, Object.Parent.Right);
        if (state == _state)
            return;
        _state = state;
        Object.LocalTransform = Rest;
        for (int i = 0; i < MostWalls && FindGround(picture) is { } ground; i++)
        {
            if (i == 0)
                TurnAlong(ground, picture);
            Object.Position += ground.Normal * DepthIn(ground, picture);
        }
    }

    /// <summary>Its longer side, as far as that helps.</summary>
    void TurnAlong(RayHit ground, SpriteVisual picture)
    {
        (Vector2 center, Vector2 size) = (picture.LocalBounds.Center, picture.LocalBounds.Size);
        Vector2 middle = picture.Object.ToWorld(center), end = picture.Object.ToWorld(center + (size.X > size.Y ? new(size.X / 2, 0) : new(0, size.Y / 2))) - middle;
        float tilt = MathF.IEEERemainder(Geometry.AngleOf(end) - Geometry.AngleOf(ground.Normal) + 90, 180);
        float rise = MathF.Sin(float.DegreesToRadians(MathF.Abs(tilt))) - DepthIn(ground, picture) / end.Length();
        Object.RotateAround(middle, MathF.CopySign(float.RadiansToDegrees(MathF.Asin(Math.Max(0, rise))), tilt) - tilt);
    }

    /// <summary>Between the limb and the corner that is deepest in it.</summary>
    RayHit? FindGround(SpriteVisual picture)
    {
        Vector2 limb = Object.Parent!.Position;
        (RayHit? ground, float deepest) = (null, 0);
        for (int i = 0; i < Corners; i++)
            if (Corner(picture, i) - limb is var way && Physics.Raycast(limb, way, way.Length(), Ground, out RayHit hit) && DepthIn(hit, limb + way) is var depth && depth > deepest)
                (ground, deepest) = (hit, depth);
        return ground;
    }

    static float DepthIn(RayHit ground, SpriteVisual picture)
    {
        float deepest = 0;
        for (int i = 0; i < Corners; i++)
            deepest = Math.Max(deepest, DepthIn(ground, Corner(picture, i)));
        return deepest;
    }

    static float DepthIn(RayHit ground, Vector2 point) => Vector2.Dot(ground.Point - point, ground.Normal);

    static Vector2 Corner(SpriteVisual picture, int i)
    {
        (Vector2 low, Vector2 high) = picture.LocalBounds;
        return picture.Object.ToWorld(new(i % 2 == 0 ? low.X : high.X, i < 2 ? low.Y : high.Y));
    }
}
