using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>Drops items out of an object, e.g. when it breaks.</summary>
public class MapItemProxy : Component
{
    const float DropInterval = 0.07f;   // seconds between items

    public Template ItemTemplate;   // must be a pooled item
    public float DropChance = 1;   // 0 to 1
    public int Count = 1;   // items per drop
    public bool DropOnce = true;

    bool _hasDropped;

    /// <summary>Drops the items, except in levels that don't pay out money, such as player-made maps.</summary>
    [SceneCall]
    public void Drop()
    {
        if (_hasDropped && DropOnce || !LevelController.instance.Exists() || !GameSystem.Rules.PaysMoney || !MRandom.Chance(DropChance))
            return;
        _hasDropped = true;
        Vector2 position = Object.Position;
        ThrowOut();
        for (int i = 1; i < Count; i++)
            TimedTaskManager.instance.RunAction(ThrowOut, i * DropInterval);   // the object may no longer exist by then

        void ThrowOut() => LevelController.instance.MapItemController.DropAtPosition(ItemTemplate, position);
    }
}
