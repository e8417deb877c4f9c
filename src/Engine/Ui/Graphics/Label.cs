using System.Numerics;

namespace Engine;

/// <summary>A text, in the middle of its rectangle's height. Its width and heights are right as soon as it is set.</summary>
public sealed class Label : Graphic, IMeasurable
{
    /// <summary>Sums of sizes miss a round number by a hair; without this, a text that just fits would sometimes wrap.</summary>
    static readonly Vector2 Tolerance = new(0.01f);
    readonly TextBlock _block = new();

    public string Text { get => _block.Text; set => SetText(Text, value, static (block, text) => block.Text = text); }
    public float FontSize { get => _block.FontSize; set => SetText(FontSize, value, static (block, size) => block.FontSize = size); }
    public bool Bold { get => _block.Bold; set => SetText(Bold, value, static (block, bold) => block.Bold = bold); }
    public bool Wraps { get => _block.Wraps; set => SetText(Wraps, value, static (block, wraps) => block.Wraps = wraps); }

    /// <summary>Ends in dots where there is too little room.</summary>
    public bool Truncates { get => _block.Truncates; set => SetText(Truncates, value, static (block, shortens) => block.Truncates = shortens); }
    public TextAlign Align { get => _block.Align; set => _block.Align = value; }
    public override Color Color { get => _block.Color; set => _block.Color = value; }

    /// <summary>Its glyphs are laid out anew, without what was written into them.</summary>
    public override void Invalidate() => _block.Invalidate();

    /// <summary>Of the text in one line.</summary>
    public float Width => _block.Width;
    public float Height => HeightFor(HasObject && Object.Rect is { } rect ? rect.Size.X : float.PositiveInfinity);
    public float HeightFor(float width) => _block.HeightFor(width + Tolerance.X);

    /// <summary>To read and write until the next layout.</summary>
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

    internal override object Source => typeof(Label);   // letters share their textures

    /// <summary>A text that finds no room runs over its rectangle.</summary>
    internal override Box? Bounds
    {
        get
        {
            Box area = Object.Rect!.Area;
            Vector2 over = Vector2.Max(default, new Vector2(Wraps || Truncates ? 0 : Width, _block.Height) - area.Size);
            return new(area.Low - over, area.High + over);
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

    /// <summary>The rectangles around follow if it is a new value.</summary>
    void SetText<T>(T former, T value, Action<TextBlock, T> write)
    {
        if (EqualityComparer<T>.Default.Equals(former, value))
            return;
        write(_block, value);
        Arrange();
    }
}
