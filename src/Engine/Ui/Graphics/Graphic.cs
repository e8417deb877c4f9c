using System.Numerics;

namespace Engine;

/// <summary>A visible part of the UI, which fills its object's rectangle.</summary>
public abstract class Graphic : LayoutComponent
{
    private protected bool IsStale = true;

    public virtual Color Color { get; set => SetAppearance(ref field, value); } = Color.White;

    /// <summary>Whether the graphic receives pointer events, even where it is transparent. If not, they go to whatever is behind it.</summary>
    public bool CatchesPointer = true;
    public Shader? Shader;
    public ShaderValues? Values;

    /// <summary>
    /// Makes sure the vertices are rebuilt before they are next drawn. They then pass through every <see cref="IVertexModifier"/> on the object.
    /// </summary>
    public virtual void Invalidate() => IsStale = true;

    /// <summary>The bounds in local space, or null if they are unknown. Graphics outside their clip aren't drawn.</summary>
    internal virtual Box? Bounds => Object.Rect!.Area;

    /// <summary>The resource the graphic is drawn with, such as a texture. Graphics with the same source are drawn together.</summary>
    internal abstract object? Source { get; }

    /// <summary>Draws the graphic. `transform` converts local space to world space.</summary>
    internal abstract void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha);

    /// <summary>Sets a value that affects the appearance, but not the layout.</summary>
    private protected void SetAppearance<T>(ref T field, T value)
    {
        if (Property.TrySet(ref field, value))
            Invalidate();
    }
}
