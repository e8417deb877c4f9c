namespace Mirevale.Audio;

/// <summary>One of the clips that a sound may be heard as.</summary>
public class AudioEntrySO : DataAsset, IRandomWeight
{
    public Sound Clip;
    public float Volume = 1;
    public float Pitch = 1;

    /// <summary>Against that of the other clips.</summary>
    public float Chance = 1;

    public int RandomWeight => (int)(Chance * 1000);
}
