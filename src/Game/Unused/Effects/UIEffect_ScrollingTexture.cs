namespace Mirevale.Unused.Effects;

/// <summary>Fills an image with a repeating, scrolling texture.</summary>
public class UIEffect_ScrollingTexture : UIEffectBase
{
    public float Scale = 1;   // how many times the texture repeats vertically
    public float Angle = 30;   // degrees
    public Vector2 Speed = new(0, 10);   // hundredths of the texture per second

    Vector2 _offset;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Pattern");

    protected override void OnEnabled() => _offset = default;

    protected override void OnUpdate() => _offset += Speed * Clock.RealDelta;

    protected override int ParametersHash() => HashCode.Combine(Scale, Angle, _offset);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        Vector2 size = Image.Object.Get<UiRect>()!.Rect.Size, tile = Image.Sprite!.Size;
        Box textureArea = Image.Sprite.Area;
        vertex.Normal = new(size.X / size.Y, tile.X / tile.Y, 0);
        vertex.Uv1 = new(position, 0, 0);
        vertex.Uv2 = new(Scale, float.DegreesToRadians(Angle), _offset.X / 100, _offset.Y / 100);
        vertex.Uv3 = new(textureArea.Low, textureArea.Size.X, textureArea.Size.Y);
    }
}
