using System.Numerics;

namespace Engine;

/// <summary>A sprite or any texture; without either a plain area of its colour.</summary>
public sealed class Image : Graphic
{
    readonly ImageQuads _quads = new();
    Sprite? _sprite, _whole;
    Box _area;

    public Sprite? Sprite { get => _sprite; set => ShowPicture(ref _sprite, value); }

    /// <summary>Shown in place of the sprite.</summary>
    public Texture? Texture
    {
        get => _whole?.Texture;
        set
        {
            if (value != Texture)
                ShowPicture(ref _whole, value is null ? null : new(value));
        }
    }

    public ImageMode Mode { get; set => Show(ref field, value); }

    /// <summary>Whether the picture is never distorted: it is then as large as its rectangle allows, in the middle of it.</summary>
    public bool KeepsShape { get; set => Show(ref field, value); }

    /// <summary>How much of it a filled one shows, 0 to 1.</summary>
    public float Fill { get; set => Show(ref field, value); } = 1;
    public FillDirection Direction { get; set => Show(ref field, value); }

    /// <summary>The angle at which a round fill begins: 90 is the top.</summary>
    public float Origin { get; set => Show(ref field, value); } = 90;

    internal Vector2 OwnSize => Picture?.Size ?? default;
    internal override object? Source => Picture?.Texture;
    internal override Box? Bounds => _quads.AreReshaped ? null : base.Bounds;

    Sprite? Picture => _whole ?? _sprite;

    internal override void Draw(IPainter painter, in Matrix3x2 place, float alpha)
    {
        if (IsStale || _area != Object.Rect!.Area)
            Remake(Object.Rect!.Area);
        painter.Use(Picture?.Texture, Shader, Values);
        _quads.Draw(painter, place, alpha);
    }

    void Remake(Box area)
    {
        (IsStale, _area) = (false, area);
        if (KeepsShape && Picture is { } shaped)
            area = Inside(area, shaped.Size);
        _quads.Clear(Color);
        if (Mode == ImageMode.Filled)
            FilledPart.Add(_quads, area, Picture?.Area ?? Box.Unit, Math.Clamp(Fill, 0, 1), Direction, Origin);
        else if (Picture is { } picture)
            foreach ((Box place, Box part) in new SpriteParts(picture, (SpriteMode)Mode, area, 1, area))
                _quads.Add(place, part);
        else
            _quads.Add(area, Box.Unit);
        foreach (Component c in Object.Components)
            if (c is IReshape && c.Enabled)
                _quads.Reshape(c);
    }

    static Box Inside(Box area, Vector2 shape)
    {
        Vector2 half = shape * Math.Min(area.Size.X / shape.X, area.Size.Y / shape.Y) / 2;
        return new(area.Center - half, area.Center + half);
    }

    void ShowPicture(ref Sprite? field, Sprite? picture)
    {
        Vector2 size = OwnSize;
        Show(ref field, picture);
        picture?.Prepare();
        if (OwnSize != size)
            Arrange();
    }
}
