using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>Counts what stands in each other in a map. Loose things push each other away as soon as the game begins, and a few hundred on one spot would stop it for minutes.</summary>
sealed class OverlapLimiter
{
    const int MaxOverlaps = 2_000;

    /// <summary>In metres: who only leans on another doesn't stand in it.</summary>
    const float MinOverlapDepth = 0.2f;

    readonly BoxGrid _loose = new(), _fixed = new();
    int _overlapCount;

    /// <summary>False if it would stand in too many.</summary>
    public bool TryAdd(MapObject mapObject)
    {
        if (!mapObject.IsSolid)
            return true;
        Box box = mapObject.GetBounds(), core = Box.FromCenter(box.Center, Vector2.Max(box.Size / 2, box.Size - new Vector2(2 * MinOverlapDepth)));
        int overlapCount = _overlapCount + _loose.CountOverlaps(core, MaxOverlaps) + (mapObject.IsLoose ? _fixed.CountOverlaps(core, MaxOverlaps) : 0);
        if (overlapCount > MaxOverlaps)
            return false;
        _overlapCount = overlapCount;
        (mapObject.IsLoose ? _loose : _fixed).Add(box);
        return true;
    }
}
