namespace Mirevale.Stick.Outfits;

/// <summary>Hangs on the picture of a limb or of its clothes, and takes on its colour, such as soot or a hit. Where it would stick in the ground, it lies on it.</summary>
public class OutfitAccessory : Component
{
    const int CornerCount = 4, MaxWalls = 4;

    static readonly LayerSet GroundLayers = Layers.Set("ground");

    /// <summary>On the limb's picture, which faces right.</summary>
    public Transform2D RestTransform;

    /// <summary>Its rest, and how the limb lay. Until they change, it stays as it was laid.</summary>
    (Transform2D, Vector2, Vector2) _lastState;

    protected override void OnCreated() => RestTransform = Object.LocalTransform;

    /// <summary>In a corner it comes out of the one wall, then out of the other, and in a narrow one it does so again.</summary>
    protected override void OnLateFrame()
    {
        if (GetInChildren<SpriteVisual>() is not { } sprite)
            return;
        if (Object.Parent!.Get<SpriteVisual>() is { } limb)
            (sprite.Color, sprite.Shader, sprite.Values) = (limb.Color, limb.Shader, limb.Values);
        (Transform2D, Vector2, Vector2) state = (RestTransform, Object.Parent.Position, Object.Parent.Right);
        if (state == _lastState)
            return;
        _lastState = state;
        Object.LocalTransform = RestTransform;
        for (int i = 0; i < MaxWalls && FindGround(sprite) is { } ground; i++)
        {
            if (i == 0)
                AlignToGround(ground, sprite);
            Object.Position += ground.Normal * GetPenetration(ground, sprite);
        }
    }

    /// <summary>Its longer side, as far as that helps.</summary>
    void AlignToGround(RayHit ground, SpriteVisual sprite)
    {
        (Vector2 center, Vector2 size) = (sprite.LocalBounds.Center, sprite.LocalBounds.Size);
        Vector2 middle = sprite.Object.ToWorld(center), end = sprite.Object.ToWorld(center + (size.X > size.Y ? new(size.X / 2, 0) : new(0, size.Y / 2))) - middle;
        float tilt = MathF.IEEERemainder(Geometry.AngleOf(end) - Geometry.AngleOf(ground.Normal) + 90, 180);
        float rise = MathF.Sin(float.DegreesToRadians(MathF.Abs(tilt))) - GetPenetration(ground, sprite) / end.Length();
        Object.RotateAround(middle, MathF.CopySign(float.RadiansToDegrees(MathF.Asin(Math.Max(0, rise))), tilt) - tilt);
    }

    /// <summary>Between the limb and the corner that is deepest in it.</summary>
    RayHit? FindGround(SpriteVisual sprite)
    {
        Vector2 limb = Object.Parent!.Position;
        (RayHit? ground, float deepest) = (null, 0);
        for (int i = 0; i < CornerCount; i++)
            if (GetCorner(sprite, i) - limb is var direction && Physics.Raycast(limb, direction, direction.Length(), GroundLayers, out RayHit hit) && GetPenetration(hit, limb + direction) is var depth && depth > deepest)
                (ground, deepest) = (hit, depth);
        return ground;
    }

    static float GetPenetration(RayHit ground, SpriteVisual sprite)
    {
        float deepest = 0;
        for (int i = 0; i < CornerCount; i++)
            deepest = Math.Max(deepest, GetPenetration(ground, GetCorner(sprite, i)));
        return deepest;
    }

    static float GetPenetration(RayHit ground, Vector2 point) => Vector2.Dot(ground.Point - point, ground.Normal);

    static Vector2 GetCorner(SpriteVisual sprite, int i)
    {
        (Vector2 low, Vector2 high) = sprite.LocalBounds;
        return sprite.Object.ToWorld(new(i % 2 == 0 ? low.X : high.X, i < 2 ? low.Y : high.Y));
    }
}
