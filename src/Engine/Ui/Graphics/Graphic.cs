using System.Numerics;

namespace Engine;

/// <summary>What is seen of an interface. It fills its object's rectangle.</summary>
public abstract class Graphic : LayoutComponent
{
    private protected bool IsStale = true;

    public virtual Color Color { get; set => Show(ref field, value); } = Color.White;

    /// <summary>Whether the pointer meets it or what lies behind it. What is clear can be met too.</summary>
    public bool CatchesPointer = true;
    public Shader? Shader;
    public ShaderValues? Values;

    /// <summary>Its vertices are made anew before it is next drawn, and pass through every IReshape on its object.</summary>
    public virtual void Invalidate() => IsStale = true;

    /// <summary>In its object's units: what a ClipRect hides of it isn't drawn. Null where that is unknown.</summary>
    internal virtual Box? Bounds => Object.Rect!.Area;

    /// <summary>What it is drawn with: things with the same one are drawn together.</summary>
    internal abstract object? Source { get; }

    /// <summary>'place' takes its object's units to those of the picture.</summary>
    internal abstract void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha);

    /// <summary>Writes a value that changes its looks alone.</summary>
    private protected void Show<T>(ref T field, T value)
    {
        if (Property.TrySet(ref field, value))
            Invalidate();
    }
}
