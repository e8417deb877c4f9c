namespace Engine;

/// <summary>A state while it is played, and the one from which it fades in.</summary>
sealed class Playing
{
    /// <summary>Sums of small shares miss the end by a hair.</summary>
    const float Hair = 1e-5f;

    readonly MotionState _state;
    readonly float _fadeSeconds;
    float _faded;
    bool _hasBegun;

    public Playing(string name, MotionState state, Dictionary<string, float> values, float from = 0, Playing? left = null, float fadeSeconds = 0)
    {
        Name = name;
        _state = state;
        Progress = Math.Clamp(from, 0, 1);
        Left = left;
        _fadeSeconds = left is null ? 0 : fadeSeconds;
        Choose(values);
    }

    public string Name { get; }
    public MotionClip? First { get; private set; }
    public MotionClip? Second { get; private set; }

    /// <summary>How far it is from the first clip to the second.</summary>
    public float Share { get; private set; }

    /// <summary>From 0 to 1, through all clips alike.</summary>
    public float Progress { get; private set; }

    /// <summary>The state before it, until that one is wholly faded out.</summary>
    public Playing? Left { get; private set; }
    public float Faded => _fadeSeconds > 0 ? Math.Min(_faded / _fadeSeconds, 1) : 1;

    /// <summary>The state that follows now.</summary>
    public string? Next => Progress == 1 ? _state.Next : null;

    /// <summary>In seconds, at the usual speed.</summary>
    public float Length => First is null ? 0 : float.Lerp(First.Length, Second!.Length, Share);

    /// <summary>Events on the way go to 'heard'; the state that is left raises none.</summary>
    public void Advance(float seconds, Dictionary<string, float> values, List<MotionEvent>? heard)
    {
        Choose(values);
        _faded += seconds;
        if (Faded == 1)
            Left = null;
        Left?.Advance(seconds, values, heard: null);
        if (Length > 0)
            Move(seconds / Length * (_state.Speed is null ? 1 : values.GetValueOrDefault(_state.Speed, 1)), heard);
    }

    void Choose(Dictionary<string, float> values) =>
        (First, Second, Share) = _state.Blend is { } blend ? blend.Around(values.GetValueOrDefault(blend.By)) : (_state.Clip, _state.Clip, 0);

    /// <summary>Backwards is forwards, seen from the other end.</summary>
    void Move(float by, List<MotionEvent>? heard)
    {
        MotionClip clip = Share < 0.5f ? First! : Second!;
        float at = by < 0 ? 1 - Progress : Progress, from = _hasBegun || at > 0 ? at : -1, to = at + Math.Abs(by);
        for (; to > 1 + Hair && clip.Loop && _state.Next is null; to--, from = -1)
            Hear(from, 1);
        if (to > 1 - Hair)
            to = 1;
        Hear(from, to);
        Progress = by < 0 ? 1 - to : to;
        _hasBegun = true;

        void Hear(float after, float until)
        {
            if (heard is null)
                return;
            foreach (MotionEvent e in clip.Events)
            {
                float share = by < 0 ? 1 - e.At / clip.Length : e.At / clip.Length;
                if (share > after && share <= until)
                    heard.Add(e);
            }
        }
    }
}
