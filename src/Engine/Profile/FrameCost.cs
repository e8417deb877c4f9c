using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The cost of a frame. Times are in milliseconds.</summary>
public struct FrameCost
{
    [InlineArray((int)FramePart.Showing + 1)]
    struct Times { float _first; }

    Times _times;

    public float this[FramePart part] { readonly get => _times[(int)part]; internal set => _times[(int)part] = value; }

    /// <summary>The total time, excluding the wait for the display.</summary>
    public readonly float Work
    {
        get
        {
            float sum = 0;
            for (FramePart part = 0; part < FramePart.Showing; part++)
                sum += this[part];
            return sum;
        }
    }

    public int DrawCalls { get; internal set; }

    /// <summary>Bytes allocated on the main thread.</summary>
    public long Bytes { get; internal set; }
}
