using System.Numerics;

namespace Engine;

/// <summary>A mixer at work: its groups as busses, each with what its snapshot makes of it.</summary>
sealed class MixingDesk
{
    readonly Mixer _mixer;
    readonly Room _room = new();

    /// <summary>Every bus after the one that it flows into.</summary>
    readonly List<Bus> _buses = [];
    float _blended = 1, _blendSeconds;

    public MixingDesk(Mixer mixer)
    {
        _mixer = mixer;
        Add(mixer.Group, null);
        if (mixer.Snapshots.Count > 0)
            Blend(mixer.Snapshots.Keys.First(), 0);
    }

    /// <summary>The top one, and an error line, if there is no such group.</summary>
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
            bus.Head(tones.GetValueOrDefault(bus.Name, Tone.Plain));
        (_blended, _blendSeconds) = (0, seconds);
        Pass(0);
    }

    /// <summary>Time goes by for a blend.</summary>
    public void Pass(float seconds)
    {
        if (_blended >= 1)
            return;
        _blended = _blendSeconds > 0 ? MathF.Min(1, _blended + seconds / _blendSeconds) : 1;
        foreach (Bus bus in _buses)
            bus.Blend(_blended);
    }

    public void Flow(Span<Vector2> heard)
    {
        Span<float> sent = stackalloc float[heard.Length];
        sent.Clear();
        for (int i = _buses.Count - 1; i > 0; i--)
            _buses[i].Flow(heard, sent);
        _room.Answer(sent, _buses[0].Sum(heard.Length));
        _buses[0].Flow(heard, sent);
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
