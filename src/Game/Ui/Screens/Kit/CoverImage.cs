using System.Runtime.InteropServices;

namespace Mirevale.Ui.Screens.Kit;

/// <summary>Lets a picture fill its whole rectangle, of which it cuts off what stands over, and rounds its corners.</summary>
public class CoverImage : Component, IVertexModifier
{
    public Image Picture;

    /// <summary>The share of it, each way from its middle, that is always seen. What lies around is shown where there is room for it.</summary>
    public float MinVisibleFraction = 1;

    public void ModifyVertices(List<WideVertex> corners)
    {
        if (corners.Count == 0)
            return;   // it has no room at all
        Vector2 half = (corners[2].Position - corners[0].Position) / 2, middle = corners[0].Position + half;
        Vector4 center = (corners[0].Uv0 + corners[2].Uv0) / 2;
        Vector2 size = Picture.Texture is { } texture ? new(texture.Width, texture.Height) : Picture.Sprite?.Size ?? Vector2.One;
        Vector2 shape = half / size, seen = MinVisibleFraction * shape / Math.Min(shape.X, shape.Y);
        seen /= Math.Max(1, Math.Max(seen.X, seen.Y));
        foreach (ref WideVertex corner in CollectionsMarshal.AsSpan(corners))
        {
            corner.Uv0 = center + (corner.Uv0 - center) * new Vector4(seen, 1, 1);
            corner.Uv1 = new(corner.Position - middle, half.X, half.Y);
        }
    }
}
