using Korvo.Stats;
using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay.Tricks;

namespace Mirevale.Progression.Statistics;

/// <summary>Follows a counter towards a goal, from where it stood when the tracking began.</summary>
public class StatTracker
{
    const string NoValue = "ERROR";
    const int Minute = 60, Hour = 3600;

    static readonly EngineLogger _log = new("StatTracker");

    Stat? _goalStat;
    Stat? _snapshotStat;
    Stat? _currentStat;
    float _oldProgress;

    public event Action? OnProgressChange;

    public string Id => _goalStat?.Id ?? NoValue;

    /// <summary>1 when the goal is reached.</summary>
    public float Progress => _currentStat?.ProgressTowards(_goalStat!, _snapshotStat) ?? 0;

    public string CurrentValue => Tell(_currentStat?.Subtract(_snapshotStat!));

    public string GoalValue => Tell(_goalStat);

    /// <summary>Time is counted in seconds, and told in minutes or hours.</summary>
    int Unit => _goalStat is BasicStat { Type: EStat.PlaytimeSeconds, Value: var seconds } ? seconds > Hour && seconds % Hour == 0 ? Hour : Minute : 1;

    /// <summary>Begins now, unless a snapshot says that it began earlier.</summary>
    public void Init(Stat goalStat)
    {
        _goalStat = goalStat;
        if (_snapshotStat == null)
            CreateSnapshot();
        StatManager.Instance.OnStatChange += OnStatChange;
        Refresh();
    }

    public void Deactivate() => StatManager.Instance.OnStatChange -= OnStatChange;

    public void CreateSnapshot() => _snapshotStat = StatManager.Instance.GetStat(_goalStat!).Clone();

    /// <summary>For the save.</summary>
    public Stat? GetSnapshot() => _snapshotStat;

    public void SetSnapshot(Stat snapshot)
    {
        if (Fits(snapshot, "snapshot", _goalStat, "goal"))
            _snapshotStat = snapshot;
        Refresh();
    }

    public void SetGoal(Stat goal)
    {
        if (Fits(goal, "goal", _snapshotStat, "snapshot"))
            _goalStat = goal;
        Refresh();
    }

    /// <summary>What the player has to do.</summary>
    public string LocalizedDescription(Color accentColor)
    {
        if (_goalStat is not BuyProductIdStat purchase)
            return MFormat.Localize($"stat_tracker.{Id}{Form()}", GoalValue.Color(accentColor));
        return Game.contentManager.AllProductsInfo.Find(info => info.ProductId == purchase.ProductId) is { } product
            ? MFormat.Localize($"stat_tracker.{EStat.BuyProductId}", MFormat.Localize(product.ProductNameLKey))
            : NoValue;
    }

    /// <summary>Null without a goal.</summary>
    public Sprite? GetIcon() => _goalStat == null ? null : MAssets.GetSprite("UI/stat_tracker." + (_goalStat is BuyProductIdStat ? $"{EStat.BuyProduct}" : Id));

    /// <summary>Of the text.</summary>
    string Form() => (_goalStat as BasicStat)?.Value == Unit ? ".One" : Unit == Hour ? ".Hours" : "";

    string Tell(Stat? stat) => (stat is BasicStat basic ? basic.CloneWithNewValue(basic.Value / Unit) : stat)?.ValueToString() ?? NoValue;

    void OnStatChange(Stat stat)
    {
        if (!stat.Equals(_goalStat))
            return;
        _currentStat = stat;
        float progress = Progress;
        if (!MUtils.Approximately(progress, _oldProgress))
            OnProgressChange?.Invoke();
        _oldProgress = progress;
    }

    void Refresh()
    {
        if (_goalStat != null && _snapshotStat != null)
            OnStatChange(StatManager.Instance.GetStat(_goalStat));
    }

    static bool Fits(Stat stat, string name, Stat? other, string otherName)
    {
        if (other == null || stat.Equals(other))
            return true;
        _log.Error($"{nameof(StatTracker)}: Trying to set {name} with Id different from current {otherName}!");
        return false;
    }

    [GeneratedTextKeys("stat_tracker.")]
    static IEnumerable<string> Texts => Ids.SelectMany(static id => new[] { id, $"{id}.One" }).Append($"{EStat.PlaytimeSeconds}.Hours").Append($"{EStat.BuyProductId}");

    static IEnumerable<string> Ids =>
    [
        .. Enum.GetValues<EStat>().Where(static stat => stat is not (EStat.None or EStat.Trick or EStat.BuyProductId)).Select(static stat => $"{stat}"),
        .. Enum.GetValues<TrickType>().Where(static trick => trick != TrickType.None).Select(static trick => $"{EStat.Trick}_{trick}"),
    ];
}
