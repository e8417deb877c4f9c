using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>Something may lie hidden in this thing, and fly out when it breaks.</summary>
public class MapItemProxy : Component
{
    /// <summary>In game seconds.</summary>
    const float DropInterval = 0.07f;

    /// <summary>Of an item from the pool.</summary>
    public Template ItemTemplate;

    /// <summary>From 0 to 1.</summary>
    public float DropChance = 1;

    /// <summary>So many fly out, one after the other.</summary>
    public int Count = 1;
    public bool DropOnce = true;

    bool _hasDropped;

    /// <summary>Yards without a level have no items, and nobody makes money with a map of his own.</summary>
    [SceneCall]
    public void Drop()
    {
        if (_hasDropped && DropOnce || !LevelController.instance.Exists() || !GameSystem.Rules.Pays || !MRandom.Chance(DropChance))
            return;
        _hasDropped = true;
        Vector2 position = Object.Position;
        ThrowOut();
        for (int i = 1; i < Count; i++)
            TimedTaskManager.instance.RunAction(ThrowOut, i * DropInterval);   // the thing itself may be gone by then

        void ThrowOut() => LevelController.instance.MapItemController.DropAtPosition(ItemTemplate, position);
    }
}
