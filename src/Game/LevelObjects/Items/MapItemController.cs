using Mirevale.Economy.Currencies;
using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.LevelObjects.Items;

/// <summary>Shows a level's items, spawns those that drop out of objects, and records which ones the player collects.</summary>
public class MapItemController : Component, ISceneValidatable
{
    public float RandomAngle = 40;   // maximum degrees from vertical for dropped items
    public Vector2 ForceRange = new(3, 6), TorqueRange = new(-0.2f, 0.2f);   // minimum and maximum impulses on dropped items
    public int MaxSpawnedItems = 100;   // dropped items per level

    readonly List<MapItem> _mapItems = [];
    readonly PickupMelody _melody = new();
    int _spawnedItems;

    public CurrencyContainer Collected { get; private set; } = new();   // what the player has collected in this run

    public int BanknoteCount { get; private set; }   // collected in this run

    static List<MapItemData> Records => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).MapItems;

    public void Init()
    {
        Scenes.All(_mapItems, includeInactive: true);
        _mapItems.RemoveAll(static item => item.Tag == MapItemTag.Drop || item.IsOneTime && Records.Exists(record => record.IsCollected && record.Guid == item.Guid));
        _mapItems.ForEach(Spawn);
        Collected = new();
        BanknoteCount = _spawnedItems = 0;
    }

    /// <summary>Shows an item created during play.</summary>
    public void Show(MapItem item)
    {
        _mapItems.Add(item);
        Spawn(item);
    }

    /// <summary>Drops an item in a random direction. Does nothing while the end screen is open, because the total is already on display.</summary>
    /// <param name="drop">The template of a pooled item.</param>
    public void DropAtPosition(Template drop, Vector2 position)
    {
        if (_spawnedItems >= MaxSpawnedItems || GameSystem.inst.IsEndScreenOpen)
            return;
        _spawnedItems++;
        var item = Pool.Get<PoolObject>(drop.Path).Get<MapItem>()!;
        (item.Object.Position, item.Object.Angle) = (position, MRandom.Range(0f, 360f));
        Show(item);
        item.Throw(Geometry.Direction(90 + MRandom.Range(-RandomAngle, RandomAngle)) * MRandom.Range(ForceRange), MRandom.Range(TorqueRange));
    }

    /// <summary>Collects everything that is still flying to the player when the level ends.</summary>
    public void CollectFlyingItems()
    {
        foreach (MapItem item in _mapItems.FindAll(static item => item.IsFlyingToPlayer))
            item.Collect();
    }

    /// <summary>Collects items the player runs or climbs into, because animated figures don't set off triggers.</summary>
    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { CurrentModel: StickModel.Animation } figure)
            return;
        Box body = figure.animationController.GetBounds();
        foreach (MapItem item in _mapItems)
            if (item.IsCollectable && item.Collider!.Bounds.Overlaps(body))
                item.Collect();
    }

    IEnumerable<string> ISceneValidatable.ValidateIn(string name, IReadOnlyList<SceneObject> scene)
    {
        if (!Assets.Has<LevelInfo>($"Levels/{name}"))
            yield break;
        int oneTimeItemCount = scene.Find<MapItem>().Where(static item => item.IsOneTime).DistinctBy(static item => item.Guid).Count();
        if (Assets.Get<LevelInfo>($"Levels/{name}")!.MapItemMoneyCount is var expectedCount && expectedCount != oneTimeItemCount)
            yield return $"MapItemMoneyCount is {expectedCount}, but there are {oneTimeItemCount} items that can only be collected once.";
        if (oneTimeItemCount == 0 && LevelInfo.IsNumbered(name))
            yield return "The level has no duck.";
    }

    void Spawn(MapItem item)
    {
        item.OnCollectEvent = OnItemCollect;
        item.Spawn();
    }

    void OnItemCollect(MapItem item)
    {
        if (item.CollectAudioInfo != null)
            _melody.Play(item.CollectAudioInfo, item.Object.Position);
        if (item is MapItem_Currency { Currency: var currency })
            Collected.Put(currency);
        if (!item.IsOneTime)
        {
            BanknoteCount++;
            return;
        }
        if (Records.Find(record => record.Guid == item.Guid) is { } existingRecord)
            existingRecord.IsCollected = true;
        else
            Records.Add(new() { Guid = item.Guid, IsCollected = true });
    }
}
