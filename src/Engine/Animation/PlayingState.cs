namespace Engine;

/// <summary>A state that is playing, and the one it is fading in from.</summary>
sealed class PlayingState
{
    /// <summary>Allows for rounding errors when many small steps add up.</summary>
    const float Epsilon = 1e-5f;

    readonly MotionState _state;
    readonly float _fadeSeconds;
    float _faded;
    bool _hasBegun;

    public PlayingState(string name, MotionState state, Dictionary<string, float> values, float from = 0, PlayingState? previous = null, float fadeSeconds = 0)
    {
        Name = name;
        _state = state;
        Progress = Math.Clamp(from, 0, 1);
        Previous = previous;
        _fadeSeconds = previous is null ? 0 : fadeSeconds;
        SelectClips(values);
    }

    public string Name { get; }
    public MotionClip? First { get; private set; }
    public MotionClip? Second { get; private set; }

    /// <summary>How far to blend from the first clip to the second, from 0 to 1.</summary>
    public float BlendFraction { get; private set; }

    /// <summary>From 0 to 1, the same for both clips.</summary>
    public float Progress { get; private set; }

    /// <summary>The state that is fading out, or null once it is gone.</summary>
    public PlayingState? Previous { get; private set; }
    public float FadeProgress => _fadeSeconds > 0 ? Math.Min(_faded / _fadeSeconds, 1) : 1;

    /// <summary>The state to switch to now, if any.</summary>
    public string? Next => Progress == 1 ? _state.Next : null;

    /// <summary>In seconds, at normal speed.</summary>
    public float Length => First is null ? 0 : float.Lerp(First.Length, Second!.Length, BlendFraction);

    /// <summary>Adds the events it passes to 'raised'. A state that is fading out raises none.</summary>
    public void Advance(float seconds, Dictionary<string, float> values, List<MotionEvent>? raised)
    {
        SelectClips(values);
        _faded += seconds;
        if (FadeProgress == 1)
            Previous = null;
        Previous?.Advance(seconds, values, raised: null);
        if (Length > 0)
            Move(seconds / Length * (_state.Speed is null ? 1 : values.GetValueOrDefault(_state.Speed, 1)), raised);
    }

    void SelectClips(Dictionary<string, float> values) =>
        (First, Second, BlendFraction) = _state.Blend is { } blend ? blend.ClipsAround(values.GetValueOrDefault(blend.By)) : (_state.Clip, _state.Clip, 0);

    /// <summary>Treats playing backwards as playing forwards from the other end.</summary>
    void Move(float by, List<MotionEvent>? raised)
    {
        MotionClip clip = BlendFraction < 0.5f ? First! : Second!;
        float at = by < 0 ? 1 - Progress : Progress, from = _hasBegun || at > 0 ? at : -1, to = at + Math.Abs(by);
        for (; to > 1 + Epsilon && clip.Loop && _state.Next is null; to--, from = -1)
            RaiseEvents(from, 1);
        if (to > 1 - Epsilon)
            to = 1;
        RaiseEvents(from, to);
        Progress = by < 0 ? 1 - to : to;
        _hasBegun = true;

        void RaiseEvents(float after, float until)
        {
            if (raised is null)
                return;
            foreach (MotionEvent e in clip.Events)
            {
                float fraction = by < 0 ? 1 - e.At / clip.Length : e.At / clip.Length;
                if (fraction > after && fraction <= until)
                    raised.Add(e);
            }
        }
    }
}
