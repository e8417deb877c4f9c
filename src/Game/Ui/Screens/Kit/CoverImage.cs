using System.Runtime.InteropServices;

namespace Mirevale.Ui.Screens.Kit;

/// <summary>Scales and crops an image to cover its whole rectangle, and rounds the corners.</summary>
public class CoverImage : Component, IVertexModifier
{
    public Image Image;

    /// <summary>How far to zoom in on the centre: 1 shows as much of the image as possible, smaller values show less.</summary>
    public float MinVisibleFraction = 1;

    public void ModifyVertices(List<WideVertex> corners)
    {
        if (corners.Count == 0)
            return;
        Vector2 halfSize = (corners[2].Position - corners[0].Position) / 2, middle = corners[0].Position + halfSize;
        Vector4 uvCenter = (corners[0].Uv0 + corners[2].Uv0) / 2;
        Vector2 size = Image.Texture is { } texture ? new(texture.Width, texture.Height) : Image.Sprite?.Size ?? Vector2.One;
        Vector2 scale = halfSize / size, visible = MinVisibleFraction * scale / Math.Min(scale.X, scale.Y);
        visible /= Math.Max(1, Math.Max(visible.X, visible.Y));
        foreach (ref WideVertex corner in CollectionsMarshal.AsSpan(corners))
        {
            corner.Uv0 = uvCenter + (corner.Uv0 - uvCenter) * new Vector4(visible, 1, 1);
            corner.Uv1 = new(corner.Position - middle, halfSize.X, halfSize.Y);
        }
    }
}
