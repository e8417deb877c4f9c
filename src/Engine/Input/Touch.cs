using System.Numerics;

namespace Engine;

/// <summary>A finger on the screen, from the frame it touches down to the frame it is lifted. The left mouse button is finger 0.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Start)
{
    internal bool IsDown => Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
}
