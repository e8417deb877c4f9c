namespace Mirevale.Maps;

/// <summary>Limits the total amount of a resource in a map, e.g. letters. Without a limit, a map file could contain enough of them to slow down every frame.</summary>
sealed class ResourceBudget(string resourceName, int limit)
{
    readonly EngineLogger _log = new("ResourceBudget");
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
        _log.Error($"The map exceeds the limit of {limit} {resourceName}. The rest is left out.");
    }
}
