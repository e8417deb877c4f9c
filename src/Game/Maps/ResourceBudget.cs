namespace Mirevale.Maps;

/// <summary>How much all objects of a map may have together of something that costs time in each frame. A file can ask for more.</summary>
sealed class ResourceBudget(string resourceName, int limit)
{
    readonly EngineLogger _log = new("Allowance");
    int _used;
    bool _hasRunOut;

    /// <summary>As much of it as there is, in place of what one has.</summary>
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
