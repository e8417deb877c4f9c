namespace Engine;

/// <summary>Tracks the state of keys or mouse buttons by number. A button changes at most once per frame, so that short presses don't get lost.</summary>
sealed class ButtonTracker
{
    readonly HashSet<int> _down = [], _changed = [];

    public bool AnyHeld => _down.Count > 0;
    public bool Pressed(int number) => _down.Contains(number) && _changed.Contains(number);
    public bool Held(int number) => _down.Contains(number);
    public bool Released(int number) => !_down.Contains(number) && _changed.Contains(number);

    public void NextFrame() => _changed.Clear();

    /// <summary>Presses or releases a button. Returns false if the change has to wait for the next frame.</summary>
    public bool Set(int number, bool isDown)
    {
        if (_down.Contains(number) == isDown)
            return true;
        if (!_changed.Add(number))
            return false;
        if (isDown)
            _down.Add(number);
        else
            _down.Remove(number);
        return true;
    }

    /// <summary>Releases all buttons. Returns false if the change has to wait for the next frame.</summary>
    public bool ReleaseAll()
    {
        if (_changed.Overlaps(_down))
            return false;
        _changed.UnionWith(_down);
        _down.Clear();
        return true;
    }
}
