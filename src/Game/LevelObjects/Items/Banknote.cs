using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>
/// Flutters, and flashes now and then: along a flight one after the other, which leads the eye. In real time, as the player chooses his way while the level
/// all but stands still.
/// </summary>
public class Banknote : Component
{
    /// <summary>Of paper, side by side: it bends between them.</summary>
    const int Strips = 8;

    /// <summary>From edge to edge, in radians.</summary>
    const float WaveAngle = 5;

    /// <summary>In metres, and in seconds from wave to wave.</summary>
    const float WaveHeight = 0.05f, WaveTime = 1.2f;

    /// <summary>In seconds.</summary>
    const float FlashInterval = 2.4f, FlashTime = 0.5f;

    /// <summary>In metres a second, away from where the light comes from: to the lower right.</summary>
    const float FlashSpeed = 12;

    static readonly Color ShadeColor = Color.Parse("#C4DBDC");
    static readonly ushort[] Triangles = [.. Enumerable.Range(0, Strips).SelectMany(static strip => new[] { 0, 1, 3, 0, 3, 2 }.Select(corner => (ushort)(2 * strip + corner)))];

    readonly Sprite _picture = Assets.Get<Sprite>("Props/items#banknote")!;
    readonly MeshVisual _paper = new() { Order = ItemTemplates.Order };
    readonly SceneObject _glint = new("glint", at: new(-0.38f, 0.2f)) { LevelParts.Picture("Props/items#glint", ItemTemplates.Order + 1) };

    protected override void OnCreated()
    {
        _paper.Texture = _picture.Texture;
        _paper.Mesh.SetTriangles(Triangles);
        Bend(0);
        Object.Add(_paper);
        Object.Add(_glint);
    }

    protected override void OnFrame()
    {
        if (!_paper.IsVisible)
            return;
        double now = Clock.RealNow - (Object.Position.X - Object.Position.Y) / FlashSpeed;
        Bend((float)(now / WaveTime % 1) * MathF.Tau);
        float flash = (float)(now - Math.Floor(now / FlashInterval) * FlashInterval) / FlashTime;
        _glint.Scale = new(flash < 1 ? MathF.Sin(flash * MathF.PI) : 0);
        _glint.LocalAngle = -90 * flash;
    }

    /// <summary>Shade lies where it rises to the right.</summary>
    void Bend(float phase)
    {
        Span<Vertex> corners = stackalloc Vertex[2 * (Strips + 1)];
        for (int i = 0; i < corners.Length; i++)
        {
            var uv = new Vector2((float)(i / 2) / Strips, i % 2);
            (float height, float slope) = MathF.SinCos(uv.X * WaveAngle - phase);
            Vector2 position = (uv * _picture.Size - _picture.Pivot) / Sprite.UnitsPerMetre + new Vector2(0, height * WaveHeight);
            corners[i] = new(position, Color.Lerp(Color.White, ShadeColor, MathF.Max(0, slope)).Packed, _picture.Area.TransformPercent(uv.X, uv.Y));
        }
        _paper.Mesh.SetVertices(corners);
    }
}
