using System.Numerics;

namespace Engine;

/// <summary>Text that is vertically centred in its rectangle. Its size is up to date as soon as the text is set.</summary>
public sealed class Label : Graphic, IMeasurable
{
    /// <summary>Keeps rounding errors from wrapping text that just fits.</summary>
    static readonly Vector2 Tolerance = new(0.01f);
    readonly TextBlock _block = new();

    public string Text { get => _block.Text; set => SetText(Text, value, static (block, text) => block.Text = text); }
    public float FontSize { get => _block.FontSize; set => SetText(FontSize, value, static (block, size) => block.FontSize = size); }
    public bool Bold { get => _block.Bold; set => SetText(Bold, value, static (block, bold) => block.Bold = bold); }
    public bool Wraps { get => _block.Wraps; set => SetText(Wraps, value, static (block, wraps) => block.Wraps = wraps); }

    /// <summary>Whether text that doesn't fit is cut off with an ellipsis.</summary>
    public bool Truncates { get => _block.Truncates; set => SetText(Truncates, value, static (block, truncates) => block.Truncates = truncates); }
    public TextAlign Align { get => _block.Align; set => _block.Align = value; }
    public override Color Color { get => _block.Color; set => _block.Color = value; }

    /// <summary>Discards the layout, including any changes made to the glyphs.</summary>
    public override void Invalidate() => _block.Invalidate();

    /// <summary>The width without wrapping.</summary>
    public float Width => _block.Width;
    public float Height => HeightFor(HasObject && Object.Rect is { } rect ? rect.Size.X : float.PositiveInfinity);
    public float HeightFor(float width) => _block.HeightFor(width + Tolerance.X);

    /// <summary>The glyphs of the current layout. They can be modified, but the next layout replaces them.</summary>
    public Span<Glyph> Glyphs
    {
        get
        {
            Object.Rect?.UpdateLayout();
            UpdateMaxSize();
            return _block.Glyphs;
        }
    }

    SizeRequest IMeasurable.Width => new(Wraps || Truncates ? 0 : Width, Width);
    SizeRequest IMeasurable.HeightFor(float width) => SizeRequest.Fixed(HeightFor(width));

    internal override object Source => typeof(Label);   // labels share their glyph textures

    /// <summary>The rectangle, extended to include text that doesn't fit into it.</summary>
    internal override Box? Bounds
    {
        get
        {
            Box area = Object.Rect!.Area;
            Vector2 overflow = Vector2.Max(default, new Vector2(Wraps || Truncates ? 0 : Width, _block.Height) - area.Size);
            return new(area.Low - overflow, area.High + overflow);
        }
    }

    internal override void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha)
    {
        UpdateMaxSize();
        Box area = Object.Rect!.Area;
        float height = Truncates ? Math.Min(_block.Height, area.Size.Y) : _block.Height, top = area.Center.Y + height / 2;
        _block.Draw(renderer, Matrix3x2.CreateTranslation(area.Low.X, top) * transform, Color.White.Faded(alpha), Shader, Values);
    }

    void UpdateMaxSize()
    {
        if (Object.Rect is { } rect)
            _block.MaxSize = rect.Area.Size + Tolerance;
    }

    /// <summary>Sets a value that affects the layout.</summary>
    void SetText<T>(T oldValue, T value, Action<TextBlock, T> apply)
    {
        if (EqualityComparer<T>.Default.Equals(oldValue, value))
            return;
        apply(_block, value);
        InvalidateLayout();
    }
}
