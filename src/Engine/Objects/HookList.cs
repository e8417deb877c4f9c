namespace Engine;

/// <summary>
/// The components that override a particular per-frame hook, sorted by <see cref="OrderAttribute"/>, then by age. A deactivated component keeps its place in
/// the list.
/// </summary>
sealed class HookList(Hook hook)
{
    sealed class OrderGroup(int order)
    {
        public readonly int Order = order;
        public readonly List<Component> Members = [];

        /// <summary>How many members to call in this run. Components that join in the meantime wait for the next run.</summary>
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

    void Run(OrderGroup group)
    {
        int i = 0;
        while (i < group.RunCount)
        {
            try   // outside the inner loop, so it costs nothing until a component throws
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
        group.RunCount = 0;   // a group inserted during the run shifts the others, and no group must run twice
    }

    public void RemoveDestroyed()
    {
        foreach (OrderGroup group in _groups)
            group.Members.RemoveAll(static c => c.IsDestroyed);
    }

    public void Clear() => _groups.Clear();
}
