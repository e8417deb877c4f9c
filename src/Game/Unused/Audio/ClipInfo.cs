namespace Mirevale.Unused.Audio;

/// <summary>One of several clips for a <see cref="SoundEffect"/>.</summary>
public class ClipInfo : IRandomWeight
{
    public Sound Clip;
    public float Chance = 1;   // relative to the other clips
    public FloatValue Volume = new() { Type = FloatValue.ValueType.RandomRange, Min = 0.5f, Max = 0.6f };
    public FloatValue Pitch = new() { Type = FloatValue.ValueType.RandomRange, Min = 0.9f, Max = 1.1f };

    public int RandomWeight => (int)(Chance * 1000);
}
