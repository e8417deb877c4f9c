namespace Engine;

/// <summary>How a snapshot lets a group sound.</summary>
public sealed record Tone
{
    /// <summary>Above all that can be heard.</summary>
    internal const float Open = 20000;

    internal static readonly Tone Plain = new();

    /// <summary>In dB, on top of the group's own.</summary>
    public float Volume { get; init; }
    public float Pitch { get; init; } = 1;

    /// <summary>In Hz: what lies above is cut off.</summary>
    public float LowPass { get; init; } = Open;

    internal static Tone Mix(Tone from, Tone to, float share) => share >= 1 ? to : new()
    {
        Volume = float.Lerp(from.Volume, to.Volume, share),
        Pitch = float.Lerp(from.Pitch, to.Pitch, share),
        LowPass = from.LowPass * MathF.Pow(to.LowPass / from.LowPass, share),
    };
}
