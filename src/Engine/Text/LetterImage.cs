using SkiaSharp;

namespace Engine;

/// <summary>The image of a font glyph.</summary>
sealed class LetterImage(FontFace face, ushort glyph, Box ink) : GlyphImage(ink.Expanded(Margin))
{
    /// <summary>Transparent space around the glyph, so its soft edges aren't cut off.</summary>
    const float Margin = 0.05f;

    /// <summary>
    /// How much larger glyphs are rendered than they are shown. This keeps them sharp even between two pixels, so text can be placed freely and a few sizes are
    /// enough.
    /// </summary>
    const float Oversampling = 1.6f;

    static readonly float[] Sizes = [16, 22, 32, 45, 64, 90, 128, 180, 256];   // pixels per em
    static readonly TextureAtlas Atlas = new(512);

    readonly (Texture, Box)?[] _textures = new (Texture, Box)?[Sizes.Length];

    public override bool IsColored => face.IsColored;

    public override (Texture Texture, Box Area) GetTexture(float pixelsPerEm)
    {
        int size = 0;
        while (size < Sizes.Length - 1 && Sizes[size] < pixelsPerEm * Oversampling)
            size++;
        return _textures[size] ??= Render(Sizes[size]);
    }

    (Texture, Box) Render(float size)
    {
        (int width, int height) = ((int)MathF.Ceiling(Bounds.Size.X * size), (int)MathF.Ceiling(Bounds.Size.Y * size));
        return Atlas.Add(this, width, height, canvas =>
        {
            using var font = new SKFont(face.Typeface, size) { Hinting = SKFontHinting.None };
            using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.Scale(width / (Bounds.Size.X * size), height / (Bounds.Size.Y * size));
            canvas.Translate(-Bounds.Low.X * size, Bounds.High.Y * size);
            if (IsColored)
            {
                using var textBlob = SKTextBlob.Create(BitConverter.GetBytes(glyph), SKTextEncoding.GlyphId, font);
                canvas.DrawText(textBlob, 0, 0, ink);
                return;
            }
            using SKPath? outline = font.GetGlyphPath(glyph);
            if (outline is not null)
                canvas.DrawPath(outline, ink);
        });
    }
}
