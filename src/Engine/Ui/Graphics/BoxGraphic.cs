using System.Numerics;

namespace Engine;

/// <summary>Draws boxes in a single colour, positioned relative to the rectangle's bottom-left corner.</summary>
sealed class BoxGraphic : Graphic
{
    readonly ImageQuads _quads = new();

    public List<Box> Boxes { get; } = [];

    internal override object? Source => null;

    internal override void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha)
    {
        Vector2 corner = Object.Rect!.Area.Low;
        _quads.Clear(Color);
        foreach (Box box in Boxes)
            _quads.Add(new(corner + box.Low, corner + box.High), Box.Unit);
        renderer.Use(null, Shader, Values);
        _quads.Draw(renderer, transform, alpha);
    }
}
