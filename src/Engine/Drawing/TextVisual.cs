using System.Numerics;

namespace Engine;

/// <summary>A text in the world, its middle at its object. A hundred units of its size are a metre.</summary>
public sealed class TextVisual : Visual
{
    const float Unit = 0.01f;

    readonly TextBlock _block = new();

    public string Text { get => _block.Text; set => _block.Text = value; }
    public float FontSize { get => _block.FontSize; set => _block.FontSize = value; }
    public bool Bold { get => _block.Bold; set => _block.Bold = value; }
    public TextAlign Align { get => _block.Align; set => _block.Align = value; }
    public bool Wraps { get => _block.Wraps; set => _block.Wraps = value; }
    public bool Shortens { get => _block.Shortens; set => _block.Shortens = value; }

    /// <summary>What it may fill, in metres.</summary>
    public Vector2 Room { get => _block.Room * Unit; set => _block.Room = value / Unit; }

    public float Width => _block.Width * Unit;
    public float Height => _block.Height * Unit;
    public float HeightFor(float width) => _block.HeightFor(width / Unit) * Unit;

    public Span<Glyph> Glyphs => _block.Glyphs;
    public event Action? GlyphsChanged { add => _block.GlyphsChanged += value; remove => _block.GlyphsChanged -= value; }

    public override Box LocalBounds => Box.At(default, new(float.IsFinite(Room.X) ? Room.X : Width, Height));

    internal override void Draw(IPainter painter, Camera camera)
    {
        Box box = LocalBounds;
        _block.Draw(painter, Matrix3x2.CreateScale(Unit) * Matrix3x2.CreateTranslation(box.Low.X, box.High.Y) * Place, Color, Shader, Values);
    }
}
