using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite or a texture, or a plain colour if it has neither.</summary>
public sealed class Image : Graphic
{
    readonly ImageQuads _quads = new();
    Sprite? _sprite, _textureSprite;
    Box _area;

    public Sprite? Sprite { get => _sprite; set => SetSprite(ref _sprite, value); }

    /// <summary>The texture to show instead of the sprite.</summary>
    public Texture? Texture
    {
        get => _textureSprite?.Texture;
        set
        {
            if (value != Texture)
                SetSprite(ref _textureSprite, value is null ? null : new(value));
        }
    }

    public ImageMode Mode { get; set => SetAppearance(ref field, value); }

    /// <summary>Whether the image keeps its aspect ratio. It is then centred, and as large as the rectangle allows.</summary>
    public bool KeepsAspect { get; set => SetAppearance(ref field, value); }

    /// <summary>How much of a filled image is visible, from 0 to 1.</summary>
    public float Fill { get; set => SetAppearance(ref field, value); } = 1;
    public FillDirection FillDirection { get; set => SetAppearance(ref field, value); }

    /// <summary>The angle at which a radial fill starts, in degrees. 90 is the top.</summary>
    public float FillOrigin { get; set => SetAppearance(ref field, value); } = 90;

    internal Vector2 NaturalSize => DisplayedSprite?.Size ?? default;
    internal override object? Source => DisplayedSprite?.Texture;
    internal override Box? Bounds => _quads.AreModified ? null : base.Bounds;

    Sprite? DisplayedSprite => _textureSprite ?? _sprite;

    internal override void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha)
    {
        if (IsStale || _area != Object.Rect!.Area)
            RebuildQuads(Object.Rect!.Area);
        renderer.Use(DisplayedSprite?.Texture, Shader, Values);
        _quads.Draw(renderer, transform, alpha);
    }

    void RebuildQuads(Box area)
    {
        (IsStale, _area) = (false, area);
        if (KeepsAspect && DisplayedSprite is { } shaped)
            area = FitInside(area, shaped.Size);
        _quads.Clear(Color);
        if (Mode == ImageMode.Filled)
            ImageFill.Add(_quads, area, DisplayedSprite?.Area ?? Box.Unit, Math.Clamp(Fill, 0, 1), FillDirection, FillOrigin);
        else if (DisplayedSprite is { } sprite)
            foreach ((Box bounds, Box textureArea) in new SpriteParts(sprite, (SpriteMode)Mode, area, 1, area))
                _quads.Add(bounds, textureArea);
        else
            _quads.Add(area, Box.Unit);
        foreach (Component c in Object.Components)
            if (c is IVertexModifier && c.Enabled)
                _quads.Modify(c);
    }

    static Box FitInside(Box area, Vector2 size)
    {
        Vector2 halfSize = size * Math.Min(area.Size.X / size.X, area.Size.Y / size.Y) / 2;
        return new(area.Center - halfSize, area.Center + halfSize);
    }

    void SetSprite(ref Sprite? field, Sprite? sprite)
    {
        Vector2 size = NaturalSize;
        SetAppearance(ref field, sprite);
        sprite?.EnsurePacked();
        if (NaturalSize != size)
            InvalidateLayout();
    }
}
