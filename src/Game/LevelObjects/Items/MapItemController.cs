using Mirevale.Economy.Currencies;
using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.LevelObjects.Items;

/// <summary>Shows the items of a level, throws out what lay hidden in things, and remembers what is collected.</summary>
public class MapItemController : Component, ISceneValidatable
{
    /// <summary>To either side, in degrees.</summary>
    public float RandomAngle = 40;

    /// <summary>From and to: of the impulse that throws a drop, and of that which turns it.</summary>
    public Vector2 ForceRange = new(3, 6), TorqueRange = new(-0.2f, 0.2f);

    /// <summary>In one level.</summary>
    public int MaxSpawnedItems = 100;

    readonly List<MapItem> _mapItems = [];
    readonly PickupMelody _tune = new();
    int _spawnedItems;

    /// <summary>In this play.</summary>
    public CurrencyContainer Collected { get; private set; } = new();

    /// <summary>Collected in this play, of those that lie there in each.</summary>
    public int Banknotes { get; private set; }

    static List<MapItemData> Records => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).MapItems;

    public void Init()
    {
        Scenes.All(_mapItems, includeInactive: true);
        _mapItems.RemoveAll(static item => item.Tag == MapItemTag.Drop || item.IsRemembered && Records.Exists(record => record.IsCollected && record.Guid == item.Guid));
        _mapItems.ForEach(Spawn);
        Collected = new();
        Banknotes = _spawnedItems = 0;
    }

    /// <summary>For what comes only during play.</summary>
    public void Show(MapItem item)
    {
        _mapItems.Add(item);
        Spawn(item);
    }

    /// <summary>What breaks behind the end screen is empty: it has counted already.</summary>
    /// <param name="drop">A template of an item from the pool.</param>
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

    /// <summary>What still flies to the player when the level ends is his.</summary>
    public void CollectFlyingItems()
    {
        foreach (MapItem item in _mapItems.FindAll(static item => item.IsFlyingToPlayer))
            item.Collect();
    }

    /// <summary>A figure that runs or climbs is only a picture, which no trigger feels.</summary>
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
        int remembered = scene.Find<MapItem>().Where(static item => item.IsRemembered).DistinctBy(static item => item.Guid).Count();
        if (Assets.Get<LevelInfo>($"Levels/{name}")!.MapItemMoneyCount is var count && count != remembered)
            yield return $"MapItemMoneyCount is {count}, but there are {remembered} items that the level remembers.";
        if (remembered == 0 && LevelInfo.IsNumbered(name))
            yield return "There is no duck.";
    }

    void Spawn(MapItem item)
    {
        item.OnCollectEvent = OnItemCollect;
        item.Spawn();
    }

    void OnItemCollect(MapItem item)
    {
        if (item.CollectAudioInfo != null)
            _tune.Play(item.CollectAudioInfo, item.Object.Position);
        if (item is MapItem_Currency { Currency: var currency })
            Collected.Put(currency);
        if (!item.IsRemembered)
        {
            Banknotes++;
            return;
        }
        if (Records.Find(record => record.Guid == item.Guid) is { } known)
            known.IsCollected = true;
        else
            Records.Add(new() { Guid = item.Guid, IsCollected = true });
    }
}
