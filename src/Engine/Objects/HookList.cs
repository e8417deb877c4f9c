namespace Engine;

/// <summary>
/// Everybody who overrides one hook of the frame, by order number, then oldest first.
/// Being switched on and off only changes a flag, so nobody loses his place and nothing is searched.
/// </summary>
sealed class HookList(Hook hook)
{
    sealed class OrderGroup(int order)
    {
        public readonly int Order = order;
        public readonly List<Component> Members = [];

        /// <summary>How many have a turn in this run: whoever joins meanwhile waits for the next one.</summary>
        public int RunCount;
    }

    readonly List<OrderGroup> _groups = [];

    public Hook Hook => hook;

    public void Add(Component c)
    {
        int index = 0;
        while (index < _groups.Count && _groups[index].Order < c.Hooks.Order)
            index++;
        if (index == _groups.Count || _groups[index].Order != c.Hooks.Order)
            _groups.Insert(index, new(c.Hooks.Order));
        _groups[index].Members.Add(c);
    }

    public void Run()
    {
        foreach (OrderGroup group in _groups)
            group.RunCount = group.Members.Count;
        for (int i = 0; i < _groups.Count; i++)
            Run(_groups[i]);
    }

    /// <summary>The guard stands outside the inner loop: it costs nothing until somebody throws.</summary>
    void Run(OrderGroup group)
    {
        int i = 0;
        while (i < group.RunCount)
        {
            try
            {
                for (; i < group.RunCount; i++)
                    if (group.Members[i].IsRunning)
                        group.Members[i].Dispatch(hook);
            }
            catch (Exception e)
            {
                Guard.Report(group.Members[i++].Path, e);
            }
        }
        group.RunCount = 0;   // a rank that is inserted meanwhile shifts the others: none has two turns
    }

    public void RemoveDestroyed()
    {
        foreach (OrderGroup group in _groups)
            group.Members.RemoveAll(static c => c.IsDestroyed);
    }

    public void Clear() => _groups.Clear();
}
