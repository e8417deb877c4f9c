namespace Mirevale.Maps;

/// <summary>Limits the total amount of something in a map, e.g. letters, because it costs time every frame, and map files can ask for any amount.</summary>
sealed class ResourceBudget(string resourceName, int limit)
{
    readonly EngineLogger _log = new("Allowance");
    int _used;
    bool _hasRunOut;

    /// <summary>Replaces an object's current allocation with the amount it requests now, or with whatever is left.</summary>
    public void Allocate(ref int allocated, int requested)
    {
        _used -= allocated;
        allocated = Math.Min(requested, limit - _used);
        _used += allocated;
        if (allocated == requested || _hasRunOut)
            return;
        _hasRunOut = true;
        _log.Error($"A map ends after {limit} {resourceName}.");
    }
}
