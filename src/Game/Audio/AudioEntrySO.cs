namespace Mirevale.Audio;

/// <summary>One of the clips a sound can play.</summary>
public class AudioEntrySO : DataAsset, IRandomWeight
{
    public Sound Clip;
    public float Volume = 1;
    public float Pitch = 1;
    public float Chance = 1;   // relative to the other clips

    public int RandomWeight => (int)(Chance * 1000);
}
