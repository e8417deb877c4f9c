namespace Engine;

/// <summary>
/// Everybody who overrides one hook of the frame, by order number, then oldest first.
/// Being switched on and off only changes a flag, so nobody loses his place and nothing is searched.
/// </summary>
sealed class HookList(Hook hook)
{
    sealed class Rank(int order)
    {
        public readonly int Order = order;
        public readonly List<Component> Members = [];

        /// <summary>How many have a turn in this run: whoever joins meanwhile waits for the next one.</summary>
        public int Due;
    }

    readonly List<Rank> _ranks = [];

    public Hook Hook => hook;

    public void Add(Component c)
    {
        int at = 0;
        while (at < _ranks.Count && _ranks[at].Order < c.Hooks.Order)
            at++;
        if (at == _ranks.Count || _ranks[at].Order != c.Hooks.Order)
            _ranks.Insert(at, new(c.Hooks.Order));
        _ranks[at].Members.Add(c);
    }

    public void Run()
    {
        foreach (Rank rank in _ranks)
            rank.Due = rank.Members.Count;
        for (int i = 0; i < _ranks.Count; i++)
            Run(_ranks[i]);
    }

    /// <summary>The guard stands outside the inner loop: it costs nothing until somebody throws.</summary>
    void Run(Rank rank)
    {
        int i = 0;
        while (i < rank.Due)
        {
            try
            {
                for (; i < rank.Due; i++)
                    if (rank.Members[i].HasTurns)
                        rank.Members[i].Call(hook);
            }
            catch (Exception e)
            {
                Guard.Report(rank.Members[i++].Path, e);
            }
        }
        rank.Due = 0;   // a rank that is inserted meanwhile shifts the others: none has two turns
    }

    public void Tidy()
    {
        foreach (Rank rank in _ranks)
            rank.Members.RemoveAll(static c => c.IsGone);
    }

    public void Clear() => _ranks.Clear();
}
