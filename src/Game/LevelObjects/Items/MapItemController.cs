using Mirevale.Data.Records;
using Mirevale.Economy.Currencies;
using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.LevelObjects.Items;

/// <summary>Shows the items of a level, and remembers what of them is collected.</summary>
public class MapItemController : Component
{
    readonly List<MapItem> _mapItems = [];

    /// <summary>In this play.</summary>
    public CurrencyContainer Collected { get; private set; } = new();

    static List<MapItemData> Records => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).MapItems;

    public void Init()
    {
        Collected = new();
        Scenes.All(_mapItems, inactive: true);
        foreach (MapItem item in _mapItems)
        {
            if (item.Tag == MapItemTag.Drop || Records.Exists(record => record.IsCollected && record.Guid == item.Guid))
                continue;
            item.OnCollectEvent = OnItemCollect;
            item.Spawn();
        }
    }

    void OnItemCollect(MapItem item)
    {
        if (item is MapItem_Currency { Currency: var currency })
            Collected.Put(currency);
        if (item.Guid == "")
            return;
        if (Records.Find(record => record.Guid == item.Guid) is { } known)
            known.IsCollected = true;
        else
            Records.Add(new() { Guid = item.Guid, IsCollected = true });
    }
}
