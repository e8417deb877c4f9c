using System.Numerics;

namespace Engine;

/// <summary>A picture among letters: a little higher than capitals, around their middle.</summary>
sealed class IconImage(Sprite icon) : GlyphImage(Box.FromCenter(new(Gap + Height * icon.Size.X / icon.Size.Y / 2, Middle), new Vector2(icon.Size.X / icon.Size.Y, 1) * Height))
{
    /// <summary>Before it, as letters have one: a price's last digit doesn't touch its coin.</summary>
    const float Gap = 0.2f;

    const float Height = 1.15f, Middle = 0.36f;

    public override bool IsColored => true;

    public override (Texture Texture, Box Area) TextureFor(float pixelsPerEm) => (icon.Texture, icon.Area);
}
