using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>Limits how many objects in a map can overlap. Loose objects push each other apart when the game starts, and a few hundred in the same place would freeze it for minutes.</summary>
sealed class OverlapLimiter
{
    const int MaxOverlaps = 2_000;
    const float MinOverlapDepth = 0.2f;   // metres; objects that barely touch don't count

    readonly BoxGrid _looseBoxes = new(), _fixedBoxes = new();
    int _overlapCount;

    /// <summary>Adds an object, or returns false if it would cause too many overlaps.</summary>
    public bool TryAdd(MapObject mapObject)
    {
        if (!mapObject.IsSolid)
            return true;
        Box box = mapObject.GetBounds(), innerBox = Box.FromCenter(box.Center, Vector2.Max(box.Size / 2, box.Size - new Vector2(2 * MinOverlapDepth)));
        int overlapCount = _overlapCount + _looseBoxes.CountOverlaps(innerBox, MaxOverlaps) + (mapObject.IsLoose ? _fixedBoxes.CountOverlaps(innerBox, MaxOverlaps) : 0);
        if (overlapCount > MaxOverlaps)
            return false;
        _overlapCount = overlapCount;
        (mapObject.IsLoose ? _looseBoxes : _fixedBoxes).Add(box);
        return true;
    }
}
