namespace Engine;

/// <summary>How a snapshot lets a group sound.</summary>
public sealed record Tone
{
    /// <summary>Above all that can be heard.</summary>
    internal const float NoLowPass = 20000;

    internal static readonly Tone Default = new();

    /// <summary>In dB, on top of the group's own.</summary>
    public float Volume { get; init; }
    public float Pitch { get; init; } = 1;

    /// <summary>In Hz: what lies above is cut off.</summary>
    public float LowPass { get; init; } = NoLowPass;

    internal static Tone Mix(Tone from, Tone to, float fraction) => fraction >= 1 ? to : new()
    {
        Volume = float.Lerp(from.Volume, to.Volume, fraction),
        Pitch = float.Lerp(from.Pitch, to.Pitch, fraction),
        LowPass = from.LowPass * MathF.Pow(to.LowPass / from.LowPass, fraction),
    };
}
