using Mirevale.Gameplay;
using Mirevale.Ui.Effects;

namespace Mirevale.LevelObjects.Items;

/// <summary>Something may lie hidden in this thing, and fly out when it breaks.</summary>
public class MapItemProxy : Component
{
    /// <summary>Of an item from the pool.</summary>
    public Template ItemTemplate;

    /// <summary>From 0 to 1.</summary>
    public float DropChance = 1;

    /// <summary>How many fly out at once.</summary>
    public int Count = 1;
    public bool DropOnce = true;

    bool _hasDropped;

    /// <summary>Yards without a level have no items.</summary>
    [SceneCall]
    public void Drop()
    {
        if (_hasDropped && DropOnce || !LevelController.instance.Exists() || !MRandom.Chance(DropChance))
            return;
        _hasDropped = true;
        for (int i = 0; i < Count; i++)
            LevelController.instance.MapItemController.DropAtPosition(ItemTemplate, Object.Position);
    }
}
