namespace Mirevale.Stick.Outfits;

/// <summary>An accessory attached to a limb, e.g. to the back. It takes on the limb's colour, and lies on the ground instead of sinking into it.</summary>
public class OutfitAccessory : Component
{
    const int CornerCount = 4, MaxWalls = 4;

    static readonly LayerSet GroundLayers = Layers.CreateSet("ground");

    /// <summary>The accessory's transform when it isn't touching the ground, relative to the sprite of its limb, which faces right.</summary>
    public Transform2D RestTransform;

    /// <summary>The state from which the current position was calculated. The position is only recalculated when this state changes.</summary>
    (Transform2D, Vector2, Vector2) _lastState;

    protected override void OnCreated() => RestTransform = Object.LocalTransform;

    /// <summary>Pushes the accessory out of the ground, one surface at a time. In corners, this takes several attempts.</summary>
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

    /// <summary>Rotates the accessory by the smallest angle that lays its longer side flat on the ground.</summary>
    void AlignToGround(RayHit ground, SpriteVisual sprite)
    {
        (Vector2 center, Vector2 size) = (sprite.LocalBounds.Center, sprite.LocalBounds.Size);
        Vector2 middle = sprite.Object.ToWorld(center), endOffset = sprite.Object.ToWorld(center + (size.X > size.Y ? new(size.X / 2, 0) : new(0, size.Y / 2))) - middle;
        float tilt = MathF.IEEERemainder(Geometry.AngleOf(endOffset) - Geometry.AngleOf(ground.Normal) + 90, 180);
        float rise = MathF.Sin(float.DegreesToRadians(MathF.Abs(tilt))) - GetPenetration(ground, sprite) / endOffset.Length();
        Object.RotateAround(middle, MathF.CopySign(float.RadiansToDegrees(MathF.Asin(Math.Max(0, rise))), tilt) - tilt);
    }

    /// <summary>Finds the ground between the limb and the accessory's deepest corner.</summary>
    RayHit? FindGround(SpriteVisual sprite)
    {
        Vector2 limb = Object.Parent!.Position;
        (RayHit? ground, float maxDepth) = (null, 0);
        for (int i = 0; i < CornerCount; i++)
            if (GetCorner(sprite, i) - limb is var direction && Physics.Raycast(limb, direction, direction.Length(), GroundLayers, out RayHit hit) && GetPenetration(hit, limb + direction) is var depth && depth > maxDepth)
                (ground, maxDepth) = (hit, depth);
        return ground;
    }

    static float GetPenetration(RayHit ground, SpriteVisual sprite)
    {
        float maxDepth = 0;
        for (int i = 0; i < CornerCount; i++)
            maxDepth = Math.Max(maxDepth, GetPenetration(ground, GetCorner(sprite, i)));
        return maxDepth;
    }

    static float GetPenetration(RayHit ground, Vector2 point) => Vector2.Dot(ground.Point - point, ground.Normal);

    static Vector2 GetCorner(SpriteVisual sprite, int i)
    {
        (Vector2 low, Vector2 high) = sprite.LocalBounds;
        return sprite.Object.ToWorld(new(i % 2 == 0 ? low.X : high.X, i < 2 ? low.Y : high.Y));
    }
}
