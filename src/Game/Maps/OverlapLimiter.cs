using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Stages;

namespace Mirevale.Maps;

/// <summary>Limits how many objects in a map can overlap. Loose objects push each other apart when the game starts, and a few hundred in the same place would freeze it for minutes.</summary>
sealed class OverlapLimiter
{
    const int MaxOverlaps = 2_000, MaxRungOverlaps = 5_000;
    const float MinOverlapDepth = 0.2f;   // metres; objects that barely touch don't count

    readonly BoxGrid _looseBoxes = new(), _fixedBoxes = new(), _rungBoxes = new();
    int _overlapCount, _rungOverlapCount;

    /// <summary>Adds an object, or returns false if it would cause too many overlaps.</summary>
    public bool TryAdd(MapObject mapObject)
    {
        if (mapObject is MO_LadderStage ladder)
            return TryAddLadder(ladder.Stage);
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

    /// <summary>Adds a ladder, or returns false if too many of its rungs overlap those of other ladders. In every step, the physics engine checks each limb against all rungs near it.</summary>
    bool TryAddLadder(LadderStageController ladder)
    {
        List<Box> rungs = [.. Enumerable.Range(0, ladder.ladderLength + 1).Select(id => Box.FromCenter(ladder.GetLadderCollider(id), new(2 * ladder.grabColliderRadius)))];
        int overlapCount = _rungOverlapCount + rungs.Sum(rung => _rungBoxes.CountOverlaps(rung, MaxRungOverlaps));
        if (overlapCount > MaxRungOverlaps)
            return false;
        _rungOverlapCount = overlapCount;
        rungs.ForEach(_rungBoxes.Add);
        return true;
    }
}
