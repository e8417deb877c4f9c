namespace Engine;

/// <summary>A state that is playing. Also keeps the previous state playing while fading in.</summary>
sealed class PlayingState
{
    /// <summary>Allows for the rounding errors of many small steps.</summary>
    const float Epsilon = 1e-5f;

    readonly MotionState _state;
    readonly float _fadeSeconds;
    float _fadedSeconds;
    bool _hasBegun;

    public PlayingState(string name, MotionState state, Dictionary<string, float> values, float startProgress = 0, PlayingState? previous = null, float fadeSeconds = 0)
    {
        Name = name;
        _state = state;
        Progress = Math.Clamp(startProgress, 0, 1);
        Previous = previous;
        _fadeSeconds = previous is null ? 0 : fadeSeconds;
        SelectClips(values);
    }

    public string Name { get; }
    public MotionClip? First { get; private set; }
    public MotionClip? Second { get; private set; }

    /// <summary>How far to blend from the first clip to the second, from 0 to 1.</summary>
    public float BlendFraction { get; private set; }

    /// <summary>How much of the state has played, from 0 to 1. The same for both clips.</summary>
    public float Progress { get; private set; }

    /// <summary>The state that is fading out, or null once it is gone.</summary>
    public PlayingState? Previous { get; private set; }
    public float FadeProgress => _fadeSeconds > 0 ? Math.Min(_fadedSeconds / _fadeSeconds, 1) : 1;

    /// <summary>The state to switch to now, if any.</summary>
    public string? Next => Progress == 1 ? _state.Next : null;

    /// <summary>The length in seconds at normal speed.</summary>
    public float Length => First is null ? 0 : float.Lerp(First.Length, Second!.Length, BlendFraction);

    /// <summary>Advances the state. Collects the events along the way in `raised`, unless that is null.</summary>
    public void Advance(float seconds, Dictionary<string, float> values, List<MotionEvent>? raised)
    {
        SelectClips(values);
        _fadedSeconds += seconds;
        if (FadeProgress == 1)
            Previous = null;
        Previous?.Advance(seconds, values, raised: null);
        if (Length > 0)
            Move(seconds / Length * (_state.Speed is null ? 1 : values.GetValueOrDefault(_state.Speed, 1)), raised);
    }

    void SelectClips(Dictionary<string, float> values) =>
        (First, Second, BlendFraction) = _state.Blend is { } blend ? blend.FindClips(values.GetValueOrDefault(blend.By)) : (_state.Clip, _state.Clip, 0);

    /// <summary>Moves the playback position by a fraction of the state's length. A negative distance plays backwards.</summary>
    void Move(float distance, List<MotionEvent>? raised)
    {
        MotionClip clip = BlendFraction < 0.5f ? First! : Second!;
        float position = distance < 0 ? 1 - Progress : Progress, start = _hasBegun || position > 0 ? position : -1, end = position + Math.Abs(distance);
        for (; end > 1 + Epsilon && clip.Loop && _state.Next is null; end--, start = -1)
            RaiseEvents(start, 1);
        if (end > 1 - Epsilon)
            end = 1;
        RaiseEvents(start, end);
        Progress = distance < 0 ? 1 - end : end;
        _hasBegun = true;

        void RaiseEvents(float after, float until)
        {
            if (raised is null)
                return;
            foreach (MotionEvent e in clip.Events)
            {
                float fraction = distance < 0 ? 1 - e.At / clip.Length : e.At / clip.Length;
                if (fraction > after && fraction <= until)
                    raised.Add(e);
            }
        }
    }
}
