namespace Engine;

/// <summary>Animates its object and everything below it by playing the states of a motion set.</summary>
public sealed class Animator : Component
{
    readonly Dictionary<string, float> _values = [];
    readonly Dictionary<MotionEvent, SceneEvent> _callsByEvent = [];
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
                if (_layers[i].Definition.States.Keys.FirstOrDefault() is { } firstState)
                    Play(firstState, i);
        }
    }

    /// <summary>The playback speed. 0 freezes the pose.</summary>
    public float Speed = 1;

    /// <summary>Whether animations ignore pause and slow motion. By default, only animations on a canvas do.</summary>
    public bool InRealTime { get => _inRealTime ?? Object.Rect is not null; set => _inRealTime = value; }

    /// <summary>Switches to a state immediately. `startProgress` is where to start within it, from 0 to 1.</summary>
    public void Play(string state, int layer = 0, float startProgress = 0) => Fade(state, 0, layer, startProgress);

    /// <summary>Fades to a state. `relativeDuration` is the length of the fade as a fraction of the previous state's length.</summary>
    public void Fade(string state, float relativeDuration, int layer = 0, float startProgress = 0) =>
        FadeWithin(state, relativeDuration * (layer < _layers.Length ? _layers[layer].Current?.Length ?? 0 : 0), layer, startProgress);

    /// <summary>Fades to a state within a number of seconds, regardless of the previous state's length.</summary>
    public void FadeWithin(string state, float seconds, int layer = 0, float startProgress = 0)
    {
        if (layer >= _layers.Length || !_layers[layer].Definition.States.TryGetValue(state, out MotionState? nextState))
            EngineLog.Error($"{Path}: can't play '{state}' on layer {layer}, because {Motions?.Name ?? "the missing motion set"} has no such state.");
        else
            _layers[layer].Current = new(state, nextState, _values, startProgress, _layers[layer].Current, seconds);
    }

    /// <summary>Sets a value that controls the speed or blend of a state.</summary>
    public void Set(string name, float value) => _values[name] = value;
    public void SetWeight(int layer, float weight) => _layers[layer].Weight = weight;

    /// <summary>Returns the name of the state that is playing or fading in.</summary>
    public string GetStateName(int layer = 0) => _layers[layer].Current?.Name ?? "";

    /// <summary>Returns how much of the current state has played, from 0 to 1.</summary>
    public float GetProgress(int layer = 0) => _layers[layer].Current?.Progress ?? 0;

    /// <summary>Makes sure the first frame shows the right pose.</summary>
    protected override void OnStarted() => Advance(0);

    private protected override void OnAnimate() => Advance(Speed * (InRealTime ? Clock.SmoothDelta : Clock.Delta));

    void Advance(float seconds)
    {
        _raisedEvents.Clear();
        for (int i = 0; i < _layers.Length; i++)
        {
            if (_layers[i].Current?.Next is { } nextState)
                Play(nextState, i);
            _layers[i].Current?.Advance(seconds, _values, _raisedEvents);
        }
        foreach (AnimatedValue value in _animatedValues ??= Bind())
            value.Pose(_layers);
        foreach (MotionEvent e in _raisedEvents)
            if (IsActive)
                GetCalls(e).Invoke();
    }

    List<AnimatedValue> Bind()
    {
        var values = new List<AnimatedValue>();
        MotionClip[] clips = [.. _layers.SelectMany(layer => layer.Definition.Clips)];
        SceneObject restRoot = FindSample(Object) ?? Object;
        foreach (string name in clips.SelectMany(clip => clip.Tracks.Keys).Distinct())
            try
            {
                values.Add(AnimatedValue.Bind(name, Object, restRoot, clips));
            }
            catch (FormatException e)
            {
                EngineLog.Error($"{Path}: {Motions}: {e.Message}");
            }
        return values;
    }

    /// <summary>Finds the object's counterpart in an unmodified instance of its template, which shows the rest pose.</summary>
    static SceneObject? FindSample(SceneObject o) => o.Template?.Sample ?? (o.Parent is { } parent ? FindSample(parent)?.FindChild(o.Name) : null);

    /// <summary>Returns the methods an event calls. They are looked up the first time the event is raised.</summary>
    SceneEvent GetCalls(MotionEvent e)
    {
        if (_callsByEvent.TryGetValue(e, out SceneEvent? calls))
            return calls;
        _callsByEvent.Add(e, calls = new());
        foreach (Component c in Object.Components)
            if (SceneCallAttribute.Bind(c, e.Call, e.With, new(Path)) is { } call)
                calls.Add(c, call);
        if (calls.IsEmpty)
            EngineLog.Error($"{Path}: a clip of '{Motions}' calls '{e.Call}', but no component on this object has a matching [SceneCall] method.");
        return calls;
    }
}
