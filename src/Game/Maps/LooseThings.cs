using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>Counts what stands in each other in a map. Loose things push each other away as soon as the game begins, and a few hundred on one spot would stop it for minutes.</summary>
sealed class LooseThings
{
    const int MostPairs = 2_000;

    /// <summary>In metres: who only leans on another doesn't stand in it.</summary>
    const float Deep = 0.2f;

    readonly BoxGrid _loose = new(), _fixed = new();
    int _pairs;

    /// <summary>False if it would stand in too many.</summary>
    public bool TryAdd(MapObject thing)
    {
        if (!thing.IsSolid)
            return true;
        Box box = thing.GetBounds(), core = Box.FromCenter(box.Center, Vector2.Max(box.Size / 2, box.Size - new Vector2(2 * Deep)));
        int pairs = _pairs + _loose.Count(core, MostPairs) + (thing.IsLoose ? _fixed.Count(core, MostPairs) : 0);
        if (pairs > MostPairs)
            return false;
        _pairs = pairs;
        (thing.IsLoose ? _loose : _fixed).Add(box);
        return true;
    }
}
