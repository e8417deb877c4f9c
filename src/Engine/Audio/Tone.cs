namespace Engine;

/// <summary>The settings of a group in a snapshot.</summary>
public sealed record Tone
{
    internal const float NoLowPass = 20000;   // Hz: above the audible range

    internal static readonly Tone Default = new();

    /// <summary>In dB, added to the group's volume.</summary>
    public float Volume { get; init; }
    public float Pitch { get; init; } = 1;

    /// <summary>Cuts off everything above this frequency, in Hz.</summary>
    public float LowPass { get; init; } = NoLowPass;

    internal static Tone Mix(Tone from, Tone to, float fraction) => fraction >= 1 ? to : new()
    {
        Volume = float.Lerp(from.Volume, to.Volume, fraction),
        Pitch = float.Lerp(from.Pitch, to.Pitch, fraction),
        LowPass = from.LowPass * MathF.Pow(to.LowPass / from.LowPass, fraction),
    };
}
