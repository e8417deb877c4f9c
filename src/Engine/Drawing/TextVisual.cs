using System.Numerics;

namespace Engine;

/// <summary>Text in the world, centred on its object. A font size of 100 equals one metre.</summary>
public sealed class TextVisual : Visual
{
    const float MetresPerUnit = 0.01f;

    const float OutlineWidth = 0.065f;   // relative to the font size
    const int OutlineCopies = 12;

    readonly TextBlock _block = new();

    public string Text { get => _block.Text; set => _block.Text = value; }
    public float FontSize { get => _block.FontSize; set => _block.FontSize = value; }
    public bool Bold { get => _block.Bold; set => _block.Bold = value; }
    public TextAlign Align { get => _block.Align; set => _block.Align = value; }
    public bool Wraps { get => _block.Wraps; set => _block.Wraps = value; }

    /// <summary>The outline's colour. Transparent for no outline.</summary>
    public Color OutlineColor = Color.Clear;

    /// <summary>The space available to the text, in metres.</summary>
    public Vector2 MaxSize { get => _block.MaxSize * MetresPerUnit; set => _block.MaxSize = value / MetresPerUnit; }

    public float Width => _block.Width * MetresPerUnit;
    public float Height => _block.Height * MetresPerUnit;

    public override Box LocalBounds => Box.FromCenter(default, new(float.IsFinite(MaxSize.X) ? MaxSize.X : Width, Height));

    internal override void Draw(IRenderer renderer, Camera camera)
    {
        for (int i = 0; i < OutlineCopies && OutlineColor.A > 0; i++)
            DrawAt(Geometry.Direction(i * 360f / OutlineCopies) * OutlineWidth * FontSize * MetresPerUnit, OutlineColor.Faded(Color.A));
        DrawAt(default, Color);

        void DrawAt(Vector2 offset, Color color) =>
            _block.Draw(renderer, Matrix3x2.CreateScale(MetresPerUnit) * Matrix3x2.CreateTranslation(new Vector2(LocalBounds.Low.X, LocalBounds.High.Y) + offset) * WorldMatrix, color, Shader, Values);
    }
}
