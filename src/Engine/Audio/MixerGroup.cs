namespace Engine;

/// <summary>Sounds that share a volume, which is set by the parameter "&lt;Name&gt;Volume".</summary>
public sealed class MixerGroup
{
    public string Name = "Master";

    /// <summary>The initial volume in dB.</summary>
    public float Volume;

    /// <summary>How much of the group's sound goes to the reverb. Only for groups directly below the root.</summary>
    public float Room;

    /// <summary>The groups mixed into this one.</summary>
    public List<MixerGroup> Groups = [];
}
