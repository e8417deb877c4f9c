using System.Collections.ObjectModel;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>An image, usually in a shared texture. Sizes are in drawing units: 100 units are one metre in the world, and one unit is one UI unit.</summary>
public sealed class Sprite : ISized
{
    public const float UnitsPerMetre = 100;

    readonly Lazy<(Texture Texture, Box Area)> _region;

    /// <summary>Creates a sprite that shows the whole texture.</summary>
    [SetsRequiredMembers]
    public Sprite(Texture texture) => (_region, Size) = (new((texture, Box.Unit)), new(texture.Width, texture.Height));

    /// <param name="allocate">Allocates space in a texture when the sprite is first needed. This saves memory, because most icons are never shown.</param>
    internal Sprite(Func<Sprite, (Texture, Box)> allocate) => _region = new(() => allocate(this));

    public Texture Texture => _region.Value.Texture;

    /// <summary>The sprite's part of the texture, from 0 to 1.</summary>
    public Box Area => _region.Value.Area;
    public required Vector2 Size { get; init; }

    public Vector2 Pivot { get; init; }   // from the bottom-left corner

    /// <summary>The margins that don't stretch when the sprite is sliced: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>The drawing's data- attributes, without the prefix: data-over="true" is stored as "over".</summary>
    public IReadOnlyDictionary<string, string> Metadata { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>Packs the sprite into a texture early, so that all sprites about to appear can be drawn in one go.</summary>
    internal void EnsurePacked() => _ = _region.Value;

    /// <summary>Draws the sprite ahead of time, because drawing it when it first appears would stall the game. Call this on a background thread.</summary>
    public void Preload()
    {
        IsPreloaded = true;
        EnsurePacked();
    }

    /// <summary>Whether to draw the sprite before packing it.</summary>
    internal bool IsPreloaded { get; private set; }

    long ISized.Size => !_region.IsValueCreated ? 0 : (long)(Area.Size.X * Texture.Width * Area.Size.Y * Texture.Height) * sizeof(uint);
}
