using System.Collections.ObjectModel;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>A picture in a shared texture. Sizes are in units of its drawing: 100 of them are a metre, one is a point of the interface.</summary>
public sealed class Sprite : ISized
{
    public const float UnitsPerMetre = 100;

    readonly Lazy<(Texture Texture, Box Area)> _place;

    /// <summary>All of a texture.</summary>
    [SetsRequiredMembers]
    public Sprite(Texture texture) => (_place, Size) = (new((texture, Box.Unit)), new(texture.Width, texture.Height));

    /// <param name="place">Finds it room in a texture once somebody shows it: most icons wait in vain.</param>
    internal Sprite(Func<Sprite, (Texture, Box)> place) => _place = new(() => place(this));

    public Texture Texture => _place.Value.Texture;

    /// <summary>Its part of the texture, 0 to 1 each way.</summary>
    public Box Area => _place.Value.Area;
    public required Vector2 Size { get; init; }

    /// <summary>From the bottom-left corner.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>What stays unstretched when sliced: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>What its drawing says about it, for whoever builds something of it: data-over="true" is "over".</summary>
    public IReadOnlyDictionary<string, string> Notes { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>So that all that is about to be seen is drawn in one go.</summary>
    internal void Prepare() => _ = _place.Value;

    /// <summary>For what is seen in a moment, on another thread than the main one: drawn at its first sight it would halt the scene.</summary>
    public void DrawAhead()
    {
        IsDrawnAhead = true;
        Prepare();
    }

    /// <summary>Whether it is drawn before it gets its room.</summary>
    internal bool IsDrawnAhead { get; private set; }

    long ISized.Size => !_place.IsValueCreated ? 0 : (long)(Area.Size.X * Texture.Width * Area.Size.Y * Texture.Height) * sizeof(uint);
}
