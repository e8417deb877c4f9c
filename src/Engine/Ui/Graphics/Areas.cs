using System.Numerics;

namespace Engine;

/// <summary>Plain areas of one colour, from the bottom left corner of its rectangle.</summary>
sealed class Areas : Graphic
{
    readonly ImageQuads _quads = new();

    public List<Box> Boxes { get; } = [];

    internal override object? Source => null;

    internal override void Draw(IPainter painter, in Matrix3x2 place, float alpha)
    {
        Vector2 corner = Object.Rect!.Area.Low;
        _quads.Clear(Color);
        foreach (Box box in Boxes)
            _quads.Add(new(corner + box.Low, corner + box.High), Box.Unit);
        painter.Use(null, Shader, Values);
        _quads.Draw(painter, place, alpha);
    }
}
