namespace Engine;

/// <summary>Sounds that are turned up and down together, by the parameter "&lt;Name&gt;Volume".</summary>
public sealed class MixerGroup
{
    public string Name = "Master";

    /// <summary>At the start, in dB.</summary>
    public float Volume;

    /// <summary>How much of it the room around the listener throws back. For groups right below the top.</summary>
    public float Room;

    /// <summary>They are heard through this one.</summary>
    public List<MixerGroup> Groups = [];
}
