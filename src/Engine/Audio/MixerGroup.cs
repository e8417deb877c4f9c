namespace Engine;

/// <summary>A group of sounds with a common volume, which the parameter "&lt;Name&gt;Volume" sets.</summary>
public sealed class MixerGroup
{
    public string Name = "Master";

    /// <summary>The initial volume in dB.</summary>
    public float Volume;

    /// <summary>How much of the group's sound goes to the reverb, regardless of its parent's volume. Has no effect on the root.</summary>
    public float Room;

    /// <summary>The groups that are mixed into this one.</summary>
    public List<MixerGroup> Groups = [];
}
