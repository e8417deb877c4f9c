using System.Numerics;

namespace Engine;

/// <summary>Applies a <see cref="Mixer"/>: mixes each group in a bus of its own, with the settings of the current snapshot.</summary>
sealed class MixingDesk
{
    readonly Mixer _mixer;
    readonly Reverb _reverb = new();

    /// <summary>All buses, with parents before their children.</summary>
    readonly List<Bus> _buses = [];
    float _blendProgress = 1, _blendSeconds;

    public MixingDesk(Mixer mixer)
    {
        _mixer = mixer;
        Add(mixer.Group, null);
        if (mixer.Snapshots.Count > 0)
            Blend(mixer.Snapshots.Keys.First(), 0);
    }

    /// <summary>Returns a group's bus. If there is no such group, logs an error and returns the root.</summary>
    public Bus GetBus(string name) => Find("group", name, static b => b.Name) ?? _buses[0];
    public Bus? FindByParameter(string name) => Find("parameter", name, static b => b.Parameter);

    public void Blend(string snapshot, float seconds)
    {
        if (!_mixer.Snapshots.TryGetValue(snapshot, out Dictionary<string, GroupSettings>? settingsByGroup))
        {
            EngineLog.Error($"The mixer has no snapshot '{snapshot}'.");
            return;
        }
        foreach (Bus bus in _buses)
            bus.BlendTo(settingsByGroup.GetValueOrDefault(bus.Name, GroupSettings.Default));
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
        foreach (MixerGroup child in group.Groups)
            Add(child, bus);
    }

    Bus? Find(string kind, string name, Func<Bus, string> getName)
    {
        foreach (Bus bus in _buses)
            if (getName(bus) == name)
                return bus;
        EngineLog.Error($"The mixer has no {kind} '{name}'.");
        return null;
    }
}
