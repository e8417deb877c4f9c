namespace Mirevale.Unused.Audio;

/// <summary>One of the clips of a <see cref="SoundEffect"/>.</summary>
public class ClipInfo : IRandomWeight
{
    public Sound Clip;

    /// <summary>Against that of the other clips.</summary>
    public float Chance = 1;
    public FloatValue Volume = new() { Type = FloatValue.ValueType.RandomRange, Min = 0.5f, Max = 0.6f };
    public FloatValue Pitch = new() { Type = FloatValue.ValueType.RandomRange, Min = 0.9f, Max = 1.1f };

    public int RandomWeight => (int)(Chance * 1000);
}
