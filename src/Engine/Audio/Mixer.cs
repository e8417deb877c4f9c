namespace Engine;

/// <summary>The sound groups, and snapshots of their settings. The first mixer in the "Audio" folder is used.</summary>
public sealed class Mixer : DataAsset
{
    /// <summary>The root of all groups.</summary>
    public MixerGroup Group = new();

    /// <summary>The snapshots by name, each with settings for some of the groups. The game starts with the first one.</summary>
    public Dictionary<string, Dictionary<string, GroupSettings>> Snapshots = [];
}
