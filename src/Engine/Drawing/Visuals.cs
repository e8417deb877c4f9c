namespace Engine;

/// <summary>Keeps track of all active visuals and sorts them from back to front.</summary>
static class Visuals
{
    static Visual?[] _all = new Visual?[256];
    static long[] _sortKeys = new long[256];
    static int _count;

    public static void Add(Visual visual)
    {
        if (_count == _all.Length)
        {
            Array.Resize(ref _all, _count * 2);
            Array.Resize(ref _sortKeys, _count * 2);
        }
        visual.Slot = _count;
        _all[_count++] = visual;
    }

    public static void Remove(Visual visual)
    {
        _all[visual.Slot] = null;
        visual.IsVisible = false;
    }

    /// <summary>Returns all active visuals from back to front. Checks the order every time, but rarely needs to sort.</summary>
    public static ReadOnlySpan<Visual> GetSorted()
    {
        int count = 0;
        bool isSorted = true;
        for (int i = 0; i < _count; i++)
        {
            if (_all[i] is not { } visual)
                continue;
            (_all[count], _sortKeys[count]) = (visual, visual.SortKey);
            isSorted &= count == 0 || _sortKeys[count] > _sortKeys[count - 1];
            count++;
        }
        Array.Clear(_all, count, _count - count);
        _count = count;
        if (!isSorted)
            Array.Sort(_sortKeys, _all, 0, count);
        for (int i = 0; i < count; i++)
            _all[i]!.Slot = i;
        return _all.AsSpan(0, count)!;
    }

    /// <summary>Returns those of the given visuals that are active, from back to front.</summary>
    public static ReadOnlySpan<Visual> GetSorted(ReadOnlySpan<Visual> visuals)
    {
        Visual[] activeVisuals = Array.FindAll(visuals.ToArray(), static v => v.IsActive);
        Array.Sort(activeVisuals, static (a, b) => a.SortKey.CompareTo(b.SortKey));
        return activeVisuals;
    }

    [AtStart]
    static void Begin()
    {
        Array.Clear(_all);
        _count = 0;
    }
}
