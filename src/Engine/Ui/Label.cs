namespace Engine;

/// <summary>A text. Its width and heights are right as soon as it is set.</summary>
public sealed class Label : LayoutPart, IContent
{
    readonly TextBlock _block = new();

    public string Text { get => _block.Text; set { _block.Text = value; Changed(); } }
    public float FontSize { get => _block.FontSize; set { _block.FontSize = value; Changed(); } }
    public bool Wraps { get => _block.Wraps; set { _block.Wraps = value; Changed(); } }

    public float Width => _block.Width;
    public float HeightFor(float width) => _block.HeightFor(width);
    float IContent.WantedWidth => Width;
}
