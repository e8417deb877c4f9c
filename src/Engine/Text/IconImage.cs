using System.Numerics;

namespace Engine;

/// <summary>An inline icon, taller than capital letters and vertically centred on them.</summary>
sealed class IconImage(Sprite icon) : GlyphImage(Box.FromCenter(new(Gap + Height * icon.Size.X / icon.Size.Y / 2, Middle), new Vector2(icon.Size.X / icon.Size.Y, 1) * Height))
{
    /// <summary>The space before the icon, so a price's last digit doesn't touch the coin.</summary>
    const float Gap = 0.2f;

    const float Height = 1.15f, Middle = 0.36f;

    public override bool IsColored => true;

    public override (Texture Texture, Box Area) GetTexture(float pixelsPerEm) => (icon.Texture, icon.Area);
}
