namespace Engine;

/// <summary>A mixer group's settings in a snapshot.</summary>
public sealed record GroupSettings
{
    internal const float NoLowPass = 20000;   // Hz; above the audible range

    internal static readonly GroupSettings Default = new();

    /// <summary>The change to the group's volume, in dB.</summary>
    public float Volume { get; init; }
    public float Pitch { get; init; } = 1;

    /// <summary>The frequency above which everything is cut off, in Hz.</summary>
    public float LowPass { get; init; } = NoLowPass;

    internal static GroupSettings Mix(GroupSettings from, GroupSettings to, float fraction) => fraction >= 1 ? to : new()
    {
        Volume = float.Lerp(from.Volume, to.Volume, fraction),
        Pitch = float.Lerp(from.Pitch, to.Pitch, fraction),
        LowPass = from.LowPass * MathF.Pow(to.LowPass / from.LowPass, fraction),
    };
}
