namespace Engine;

/// <summary>The groups that sounds are sorted into, and named ways of hearing them. The first mixer in the folder "Audio" is the one in use.</summary>
public sealed class Mixer : DataAsset
{
    /// <summary>The top of the tree.</summary>
    public MixerGroup Group = new();

    /// <summary>By name, each with what it does to some of the groups. The first one holds at the start.</summary>
    public Dictionary<string, Dictionary<string, Tone>> Snapshots = [];
}
