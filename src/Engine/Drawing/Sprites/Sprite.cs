using System.Collections.ObjectModel;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>A picture in a shared texture. Sizes are in units of its drawing: 100 of them are a metre, one is a point of the interface.</summary>
public sealed class Sprite : ISized
{
    public const float UnitsPerMetre = 100;

    readonly Lazy<(Texture Texture, Box Area)> _region;

    /// <summary>All of a texture.</summary>
    [SetsRequiredMembers]
    public Sprite(Texture texture) => (_region, Size) = (new((texture, Box.Unit)), new(texture.Width, texture.Height));

    /// <param name="allocate">Finds it room in a texture once somebody shows it: most icons wait in vain.</param>
    internal Sprite(Func<Sprite, (Texture, Box)> allocate) => _region = new(() => allocate(this));

    public Texture Texture => _region.Value.Texture;

    /// <summary>Its part of the texture, 0 to 1 each way.</summary>
    public Box Area => _region.Value.Area;
    public required Vector2 Size { get; init; }

    /// <summary>From the bottom-left corner.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>What stays unstretched when sliced: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>What its drawing says about it, for whoever builds something of it: data-over="true" is "over".</summary>
    public IReadOnlyDictionary<string, string> Metadata { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>So that all that is about to be seen is drawn in one go.</summary>
    internal void EnsurePacked() => _ = _region.Value;

    /// <summary>For what is seen in a moment, on another thread than the main one: drawn at its first sight it would halt the scene.</summary>
    public void Preload()
    {
        IsPreloaded = true;
        EnsurePacked();
    }

    /// <summary>Whether it is drawn before it gets its room.</summary>
    internal bool IsPreloaded { get; private set; }

    long ISized.Size => !_region.IsValueCreated ? 0 : (long)(Area.Size.X * Texture.Width * Area.Size.Y * Texture.Height) * sizeof(uint);
}
