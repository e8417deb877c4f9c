namespace Mirevale.Maps;

/// <summary>Limits the total amount of something the objects in a map can have, because it all costs time every frame, and files can ask for any amount.</summary>
sealed class ResourceBudget(string resourceName, int limit)
{
    readonly EngineLogger _log = new("Allowance");
    int _used;
    bool _hasRunOut;

    /// <summary>Replaces what an object has been allocated with what it requests now, or with as much as is left.</summary>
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
