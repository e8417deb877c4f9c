using System.Collections.ObjectModel;
using System.Numerics;

namespace Engine;

/// <summary>A picture in a shared texture. Sizes are in units of its drawing: 100 of them are a metre, one is a point of the interface.</summary>
public sealed class Sprite : ISized
{
    public required Texture Texture { get; init; }

    /// <summary>Its part of the texture, 0 to 1 each way.</summary>
    public required Box Area { get; init; }
    public required Vector2 Size { get; init; }

    /// <summary>From the bottom-left corner.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>What stays unstretched when sliced: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>What its drawing says about it, for whoever builds something of it: data-over="true" is "over".</summary>
    public IReadOnlyDictionary<string, string> Notes { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    long ISized.Size => (long)(Area.Size.X * Texture.Width * Area.Size.Y * Texture.Height) * sizeof(uint);
}
