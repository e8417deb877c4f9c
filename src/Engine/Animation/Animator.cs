namespace Engine;

/// <summary>Plays the states of a motion set on its object and everything below it.</summary>
public sealed class Animator : Component
{
    readonly Dictionary<string, float> _values = [];
    readonly Dictionary<MotionEvent, SceneEvent> _calls = [];
    readonly List<MotionEvent> _raisedEvents = [];
    AnimatorLayer[] _layers = [];
    List<AnimatedValue>? _animatedValues;
    bool? _inRealTime;

    public MotionSet? Motions
    {
        get;
        set
        {
            (field, _animatedValues, _layers) = (value, null, [.. value?.Layers.Select(layer => new AnimatorLayer(layer)) ?? []]);
            for (int i = 0; i < _layers.Length; i++)
                if (_layers[i].Definition.States.Keys.FirstOrDefault() is { } first)
                    Play(first, i);
        }
    }

    /// <summary>0 freezes the pose.</summary>
    public float Speed = 1;

    /// <summary>True by default under a canvas, otherwise false.</summary>
    public bool InRealTime { get => _inRealTime ?? Object.Rect is not null; set => _inRealTime = value; }

    /// <summary>Switches to a state immediately. 'from' is where to start, as a fraction of its length.</summary>
    public void Play(string state, int layer = 0, float from = 0) => Fade(state, 0, layer, from);

    /// <summary>Fades to a state. 'fraction' is the duration of the fade relative to the length of the previous state.</summary>
    public void Fade(string state, float fraction, int layer = 0, float from = 0) =>
        FadeWithin(state, fraction * (layer < _layers.Length ? _layers[layer].Current?.Length ?? 0 : 0), layer, from);

    /// <summary>Fades to a state over a number of seconds, regardless of the previous state's length.</summary>
    public void FadeWithin(string state, float seconds, int layer = 0, float from = 0)
    {
        if (layer >= _layers.Length || !_layers[layer].Definition.States.TryGetValue(state, out MotionState? next))
            EngineLog.Error($"{Path}: {Motions?.Name ?? "No motion set"} has no state '{state}' on layer {layer}.");
        else
            _layers[layer].Current = new(state, next, _values, from, _layers[layer].Current, seconds);
    }

    /// <summary>Sets a value that controls the speed or blend of a state.</summary>
    public void Set(string name, float value) => _values[name] = value;
    public void SetWeight(int layer, float weight) => _layers[layer].Weight = weight;

    /// <summary>Returns the name of the state that is playing or fading in.</summary>
    public string State(int layer = 0) => _layers[layer].Current?.Name ?? "";

    /// <summary>Returns the progress of that state, from 0 to 1.</summary>
    public float Progress(int layer = 0) => _layers[layer].Current?.Progress ?? 0;

    /// <summary>Makes sure the first frame shows the right pose.</summary>
    protected override void OnStarted() => Advance(0);

    private protected override void OnAnimate() => Advance(Speed * (InRealTime ? Clock.SmoothDelta : Clock.Delta));

    void Advance(float seconds)
    {
        _raisedEvents.Clear();
        for (int i = 0; i < _layers.Length; i++)
        {
            if (_layers[i].Current?.Next is { } next)
                Play(next, i);
            _layers[i].Current?.Advance(seconds, _values, _raisedEvents);
        }
        foreach (AnimatedValue value in _animatedValues ??= Bind())
            value.Pose(_layers);
        foreach (MotionEvent e in _raisedEvents)
            if (IsActive)
                CallsOf(e).Invoke();
    }

    List<AnimatedValue> Bind()
    {
        var values = new List<AnimatedValue>();
        MotionClip[] clips = [.. _layers.SelectMany(layer => layer.Definition.Clips)];
        SceneObject rest = SampleOf(Object) ?? Object;
        foreach (string name in clips.SelectMany(clip => clip.Tracks.Keys).Distinct())
            try
            {
                values.Add(AnimatedValue.Bind(name, Object, rest, clips));
            }
            catch (FormatException e)
            {
                EngineLog.Error($"{Path}: {Motions}: {e.Message}");
            }
        return values;
    }

    /// <summary>Finds the object's counterpart in the unchanged sample of its template.</summary>
    static SceneObject? SampleOf(SceneObject o) => o.Template?.Sample ?? (o.Parent is { } parent ? SampleOf(parent)?.FindChild(o.Name) : null);

    /// <summary>Looks up the event's methods the first time it is raised.</summary>
    SceneEvent CallsOf(MotionEvent e)
    {
        if (_calls.TryGetValue(e, out SceneEvent? calls))
            return calls;
        _calls.Add(e, calls = new());
        foreach (Component c in Object.Components)
            if (SceneCallAttribute.Bind(c, e.Call, e.With, new(Path)) is { } call)
                calls.Add(c, call);
        if (calls.IsEmpty)
            EngineLog.Error($"{Path}: {Motions}: nothing beside the animator has a method '{e.Call}' for clips to call.");
        return calls;
    }
}
