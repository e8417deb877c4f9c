namespace Mirevale.Unused.Effects;

/// <summary>Fills an image with its picture again and again, and lets this pattern drift.</summary>
public class UIEffect_ScrollingTexture : UIEffectBase
{
    /// <summary>How often the picture stands one above the other.</summary>
    public float Scale = 1;

    /// <summary>In degrees.</summary>
    public float Angle = 30;

    /// <summary>In hundredths of the picture a second.</summary>
    public Vector2 Speed = new(0, 10);

    Vector2 _offset;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Pattern");

    protected override void OnEnabled() => _offset = default;

    protected override void OnUpdate() => _offset += Speed * Clock.RealDelta;

    protected override int ParametersHash() => HashCode.Combine(Scale, Angle, _offset);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 place)
    {
        Vector2 size = Image.Object.Get<UiRect>()!.Rect.Size, tile = Image.Sprite!.Size;
        Box picture = Image.Sprite.Area;
        vertex.Normal = new(size.X / size.Y, tile.X / tile.Y, 0);
        vertex.Uv1 = new(place, 0, 0);
        vertex.Uv2 = new(Scale, float.DegreesToRadians(Angle), _offset.X / 100, _offset.Y / 100);
        vertex.Uv3 = new(picture.Low, picture.Size.X, picture.Size.Y);
    }
}
