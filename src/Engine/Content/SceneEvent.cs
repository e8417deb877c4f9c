namespace Engine;

/// <summary>An event that makes a list of calls in order. The list comes from a level file or from code. Calls to destroyed objects are skipped.</summary>
public sealed class SceneEvent
{
    readonly List<(Destroyable? Target, Action Call)> _calls = [];

    public void Add(Action call) => Add(call.Target as Destroyable, call);

    public void Invoke()
    {
        for (int i = 0; i < _calls.Count; i++)
        {
            (Destroyable? target, Action call) = _calls[i];
            if (target is { IsDestroyed: true })
                continue;
            try
            {
                call();
            }
            catch (Exception e)
            {
                Guard.Report(target?.Path ?? "Scene event", e);
            }
        }
    }

    /// <summary>Copies another event's calls to components outside `tree`.</summary>
    internal void CopyExternalCalls(SceneEvent other, SceneObject tree) =>
        _calls.AddRange(other._calls.Where(call => call.Target is Component target && !target.Object.IsPartOf(tree)));

    internal bool IsEmpty => _calls.Count == 0;

    internal void Add(Destroyable? target, Action call) => _calls.Add((target, call));
}
