using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>Makes a banknote flutter and flash. Runs in real time, so the flashes still show players the way in slow motion.</summary>
public class Banknote : Component
{
    const int StripCount = 8;   // the paper bends between these strips
    const float WaveAngle = 5;   // phase difference between the edges, in radians
    const float WaveHeight = 0.05f,   // metres
        WaveTime = 1.2f;   // seconds
    const float FlashInterval = 2.4f, FlashTime = 0.5f;   // seconds
    const float FlashSpeed = 12;   // m/s; flashes move from one banknote to the next, towards the lower right

    static readonly Color ShadeColor = Color.Parse("#C4DBDC");
    static readonly ushort[] Triangles = [.. Enumerable.Range(0, StripCount).SelectMany(static strip => new[] { 0, 1, 3, 0, 3, 2 }.Select(corner => (ushort)(2 * strip + corner)))];

    readonly Sprite _sprite = Assets.Get<Sprite>("Props/items#banknote")!;
    readonly MeshVisual _paper = new() { Order = ItemTemplates.Order };
    readonly SceneObject _glint = new("glint", position: new(-0.38f, 0.2f)) { LevelParts.CreatePicture("Props/items#glint", ItemTemplates.Order + 1) };

    protected override void OnCreated()
    {
        _paper.Texture = _sprite.Texture;
        _paper.Mesh.SetTriangles(Triangles);
        Bend(0);
        Object.Add(_paper);
        Object.Add(_glint);
    }

    protected override void OnFrame()
    {
        if (!_paper.IsVisible)
            return;
        double time = Clock.RealNow - (Object.Position.X - Object.Position.Y) / FlashSpeed;
        Bend((float)(time / WaveTime % 1) * MathF.Tau);
        float flash = (float)(time - Math.Floor(time / FlashInterval) * FlashInterval) / FlashTime;
        _glint.Scale = new(flash < 1 ? MathF.Sin(flash * MathF.PI) : 0);
        _glint.LocalAngle = -90 * flash;
    }

    /// <summary>Updates the paper's mesh and shades the parts that slope up to the right.</summary>
    void Bend(float phase)
    {
        Span<Vertex> vertices = stackalloc Vertex[2 * (StripCount + 1)];
        for (int i = 0; i < vertices.Length; i++)
        {
            var uv = new Vector2((float)(i / 2) / StripCount, i % 2);
            (float height, float slope) = MathF.SinCos(uv.X * WaveAngle - phase);
            Vector2 position = (uv * _sprite.Size - _sprite.Pivot) / Sprite.UnitsPerMetre + new Vector2(0, height * WaveHeight);
            vertices[i] = new(position, Color.Lerp(Color.White, ShadeColor, MathF.Max(0, slope)).Packed, _sprite.Area.TransformPercent(uv.X, uv.Y));
        }
        _paper.Mesh.SetVertices(vertices);
    }
}
