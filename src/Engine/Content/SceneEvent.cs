namespace Engine;

/// <summary>Calls listed in a level file or added by code, made in order. Skips destroyed objects.</summary>
public sealed class SceneEvent
{
    readonly List<(Destroyable? On, Action Call)> _calls = [];

    public void Add(Action call) => Add(call.Target as Destroyable, call);

    public void Invoke()
    {
        for (int i = 0; i < _calls.Count; i++)
        {
            (Destroyable? on, Action call) = _calls[i];
            if (on is { IsDestroyed: true })
                continue;
            try
            {
                call();
            }
            catch (Exception e)
            {
                Guard.Report(on?.Path ?? "An event", e);
            }
        }
    }

    /// <summary>Copies only the calls to objects outside the other event's tree.</summary>
    internal void CopyExternalCalls(SceneEvent other, SceneObject tree) =>
        _calls.AddRange(other._calls.Where(call => call.On is Component on && !on.Object.IsPartOf(tree)));

    internal bool IsEmpty => _calls.Count == 0;

    internal void Add(Destroyable? on, Action call) => _calls.Add((on, call));
}
