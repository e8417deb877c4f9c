namespace Engine;

/// <summary>Everybody who overrides one frame hook, by order number, then oldest first. Switching on and off only changes a flag, so nobody loses his place and nothing is searched.</summary>
sealed class HookList(Action<Component> hook)
{
    sealed class Rank(int order) { public readonly int Order = order; public readonly List<Component> Members = []; public int Due; }

    readonly List<Rank> _ranks = [];

    public void Add(Component c)
    {
        int at = 0;
        while (at < _ranks.Count && _ranks[at].Order < c.Hooks.Order) at++;
        if (at == _ranks.Count || _ranks[at].Order != c.Hooks.Order) _ranks.Insert(at, new Rank(c.Hooks.Order));
        _ranks[at].Members.Add(c);
    }

    /// <summary>Whoever joins during the run has his first turn in the next one.</summary>
    public void Run()
    {
        foreach (Rank rank in _ranks) rank.Due = rank.Members.Count;
        for (int r = 0; r < _ranks.Count; r++) Run(_ranks[r]);
    }

    /// <summary>The guard stands outside the inner loop: it costs nothing until somebody throws.</summary>
    void Run(Rank rank)
    {
        for (int i = 0; i < rank.Due; i++)
        {
            try
            {
                for (; i < rank.Due; i++)
                {
                    Component c = rank.Members[i];
                    if ((c.State & (LifeState.Runs | LifeState.Gone)) == LifeState.Runs) hook(c);
                }
            }
            catch (Exception e) { Guard.Report(rank.Members[i].Path, e); }
        }
        rank.Due = 0;   // a rank inserted meanwhile shifts the others: none has two turns
    }

    public void Tidy() { foreach (Rank rank in _ranks) rank.Members.RemoveAll(static c => c.IsGone); }
    public void Clear() => _ranks.Clear();
}
