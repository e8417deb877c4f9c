using Korvo.Stats;
using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay.Tricks;

namespace Mirevale.Progression.Statistics;

/// <summary>Tracks a statistic's progress towards a goal, starting from its value when tracking began.</summary>
public class StatTracker
{
    const string NoValue = "ERROR";
    const int Minute = 60, Hour = 3600;   // seconds

    static readonly EngineLogger _log = new("StatTracker");

    Stat? _goalStat;
    Stat? _snapshotStat;
    Stat? _currentStat;
    float _oldProgress;

    public event Action? OnProgressChange;

    public string Id => _goalStat?.Id ?? NoValue;

    /// <summary>The progress towards the goal. 1 or more once it's reached.</summary>
    public float Progress => _currentStat?.ProgressTowards(_goalStat!, _snapshotStat) ?? 0;

    public string CurrentValue => Format(_currentStat?.Subtract(_snapshotStat!));

    public string GoalValue => Format(_goalStat);

    /// <summary>The number of seconds in the displayed unit, which is a minute or an hour. 1 if the statistic isn't a time.</summary>
    int SecondsPerUnit => _goalStat is BasicStat { Type: EStat.PlaytimeSeconds, Value: var seconds } ? seconds > Hour && seconds % Hour == 0 ? Hour : Minute : 1;

    /// <summary>Starts tracking from the current value, or from an earlier snapshot if there is one.</summary>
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

    public Stat? GetSnapshot() => _snapshotStat;

    public void SetSnapshot(Stat snapshot)
    {
        if (CheckSameStat(snapshot, "snapshot", _goalStat, "goal"))
            _snapshotStat = snapshot;
        Refresh();
    }

    public void SetGoal(Stat goal)
    {
        if (CheckSameStat(goal, "goal", _snapshotStat, "snapshot"))
            _goalStat = goal;
        Refresh();
    }

    /// <summary>Returns a description of the goal for the player, with the target value in the accent colour.</summary>
    public string LocalizedDescription(Color accentColor)
    {
        if (_goalStat is not BuyProductIdStat purchase)
            return MFormat.Localize($"stat_tracker.{Id}{GetTextKeySuffix()}", GoalValue.Color(accentColor));
        return Game.contentManager.AllProductsInfo.Find(info => info.ProductId == purchase.ProductId) is { } product
            ? MFormat.Localize($"stat_tracker.{EStat.BuyProductId}", MFormat.Localize(product.ProductNameLKey))
            : NoValue;
    }

    public Sprite? GetIcon() => _goalStat == null ? null : MAssets.GetSprite("UI/stat_tracker." + (_goalStat is BuyProductIdStat ? $"{EStat.BuyProduct}" : Id));

    /// <summary>Returns the suffix of the text's localisation key, e.g. for the singular.</summary>
    string GetTextKeySuffix() => (_goalStat as BasicStat)?.Value == SecondsPerUnit ? ".One" : SecondsPerUnit == Hour ? ".Hours" : "";

    string Format(Stat? stat) => (stat is BasicStat basic ? basic.CloneWithNewValue(basic.Value / SecondsPerUnit) : stat)?.ValueToString() ?? NoValue;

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

    static bool CheckSameStat(Stat stat, string name, Stat? other, string otherName)
    {
        if (other == null || stat.Equals(other))
            return true;
        _log.Error($"{nameof(StatTracker)}: Trying to set {name} with Id different from current {otherName}!");
        return false;
    }

    [GeneratedTextKeys("stat_tracker.")]
    static IEnumerable<string> TextKeys => Ids.SelectMany(static id => new[] { id, $"{id}.One" }).Append($"{EStat.PlaytimeSeconds}.Hours").Append($"{EStat.BuyProductId}");

    static IEnumerable<string> Ids =>
    [
        .. Enum.GetValues<EStat>().Where(static stat => stat is not (EStat.None or EStat.Trick or EStat.BuyProductId)).Select(static stat => $"{stat}"),
        .. Enum.GetValues<TrickType>().Where(static trick => trick != TrickType.None).Select(static trick => $"{EStat.Trick}_{trick}"),
    ];
}
