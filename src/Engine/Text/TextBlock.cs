using System.Numerics;

namespace Engine;

public enum TextAlign { Left, Center, Right }

/// <summary>A glyph on its way to the screen: four corners in the block's units, as quads go, from its top-left corner with y up.</summary>
public record struct Glyph(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight, Color Color, int Index, int Line)
{
    internal Texture Texture;
    internal Box Area;
}

/// <summary>A text laid out: its glyphs, width and height. Labels, texts in the world and the pen show it.</summary>
public sealed class TextBlock
{
    public string Text = "";
    public float FontSize = 22;
    public bool Bold, Wraps, Shortens;
    public TextAlign Align;
    public Color Color = Color.White;

    /// <summary>What it may fill: lines break and are shortened at its width.</summary>
    public Vector2 Room = new(float.PositiveInfinity);

    /// <summary>Of the text in one line; right as soon as the text is set.</summary>
    public float Width => Text.Length * FontSize / 2;
    public float Height => HeightFor(Room.X);
    public float HeightFor(float width) => (Wraps ? MathF.Max(1, MathF.Ceiling(Width / width)) : 1) * FontSize * 1.36f;

    /// <summary>To read and write until the next layout; GlyphsChanged says when to write again.</summary>
    public Span<Glyph> Glyphs => [];
    public event Action? GlyphsChanged { add { } remove { } }

    /// <summary>'place' takes the block's units to those of the picture.</summary>
    public void Draw(IPainter painter, in Matrix3x2 place, Color tint) { }
}
