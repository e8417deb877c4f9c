using System.Numerics;

namespace Engine;

/// <summary>Looks at the world from its object's place.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of what it sees.</summary>
    public float Size = 7;
    public Color Background = Color.Parse("#8ED8D4");
    public TargetTexture? Target;
    public int Order;

    /// <summary>Over the finished picture.</summary>
    public Shader? Effect;

    Vector2 Pixels => Target is { } t ? new(t.Width, t.Height) : Loop.Host.Size;

    public float Aspect => Pixels.X / Pixels.Y;

    /// <summary>What it sees of the world.</summary>
    public Box View => Box.At(Object.Position, new Vector2(Size * Aspect, Size) * 2);

    public Vector2 ToScreen(Vector2 world) => (world - View.Low) / View.Size * Pixels;
    public Vector2 ToWorld(Vector2 pixel) => View.Low + pixel / Pixels * View.Size;
}
