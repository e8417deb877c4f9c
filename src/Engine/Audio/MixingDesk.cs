using System.Numerics;

namespace Engine;

/// <summary>A mixer in use: a bus for each group, with the settings of the current snapshot.</summary>
sealed class MixingDesk
{
    readonly Mixer _mixer;
    readonly Reverb _reverb = new();

    /// <summary>Parents come before their children.</summary>
    readonly List<Bus> _buses = [];
    float _blendProgress = 1, _blendSeconds;

    public MixingDesk(Mixer mixer)
    {
        _mixer = mixer;
        Add(mixer.Group, null);
        if (mixer.Snapshots.Count > 0)
            Blend(mixer.Snapshots.Keys.First(), 0);
    }

    /// <summary>Logs an error and returns the root if there is no such group.</summary>
    public Bus Group(string name) => Find("group", name, static b => b.Name) ?? _buses[0];
    public Bus? WithParameter(string name) => Find("parameter", name, static b => b.Parameter);

    public void Blend(string snapshot, float seconds)
    {
        if (!_mixer.Snapshots.TryGetValue(snapshot, out Dictionary<string, Tone>? tones))
        {
            EngineLog.Error($"The mixer has no snapshot '{snapshot}'.");
            return;
        }
        foreach (Bus bus in _buses)
            bus.BlendTo(tones.GetValueOrDefault(bus.Name, Tone.Default));
        (_blendProgress, _blendSeconds) = (0, seconds);
        Advance(0);
    }

    /// <summary>Continues the fade to a snapshot.</summary>
    public void Advance(float seconds)
    {
        if (_blendProgress >= 1)
            return;
        _blendProgress = _blendSeconds > 0 ? MathF.Min(1, _blendProgress + seconds / _blendSeconds) : 1;
        foreach (Bus bus in _buses)
            bus.Blend(_blendProgress);
    }

    public void MixInto(Span<Vector2> output)
    {
        Span<float> reverbSend = stackalloc float[output.Length];
        reverbSend.Clear();
        for (int i = _buses.Count - 1; i > 0; i--)
            _buses[i].MixInto(output, reverbSend);
        _reverb.Process(reverbSend, _buses[0].Sum(output.Length));
        _buses[0].MixInto(output, reverbSend);
    }

    void Add(MixerGroup group, Bus? parent)
    {
        var bus = new Bus(group, parent);
        _buses.Add(bus);
        foreach (MixerGroup below in group.Groups)
            Add(below, bus);
    }

    Bus? Find(string kind, string name, Func<Bus, string> nameOf)
    {
        foreach (Bus bus in _buses)
            if (nameOf(bus) == name)
                return bus;
        EngineLog.Error($"The mixer has no {kind} '{name}'.");
        return null;
    }
}
