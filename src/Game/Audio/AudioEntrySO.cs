namespace Mirevale.Audio;

/// <summary>One of a sound's clips, with its own volume, pitch and probability.</summary>
public class AudioEntrySO : DataAsset, IRandomWeight
{
    public Sound Clip;
    public float Volume = 1;
    public float Pitch = 1;
    public float Chance = 1;   // relative probability

    public int RandomWeight => (int)(Chance * 1000);
}
