using Korvo.Stats;
using Mirevale.Data.Look;

namespace Mirevale.Gameplay.Statistics;

/// <summary>Follows a counter towards a goal, from where it stood when the tracking began.</summary>
public class StatTracker
{
    const string NoValue = "ERROR";

    Stat? _goalStat;
    Stat? _snapshotStat;
    Stat? _currentStat;
    float _oldProgress;

    public event Action? OnProgressChange;

    public string Id => _goalStat?.Id ?? NoValue;

    /// <summary>1 when the goal is reached.</summary>
    public float Progress => _currentStat?.ProgressTowards(_goalStat!, _snapshotStat) ?? 0;

    public string CurrentValue => Tracked?.ValueToString() ?? NoValue;

    public string GoalValue => _goalStat?.ValueToString() ?? NoValue;

    Stat? Tracked => _currentStat?.Subtract(_snapshotStat!);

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
            return MFormat.Localize("stat_tracker." + Id, GoalValue.Color(accentColor));
        return Game.contentManager.AllProductsInfo.Find(info => info.ProductId == purchase.ProductId) is { } product
            ? MFormat.Localize($"stat_tracker.{EStat.BuyProductId}", MFormat.Localize(product.ProductNameLKey))
            : NoValue;
    }

    /// <summary>Null without a goal.</summary>
    public Sprite? GetIcon() => _goalStat == null ? null : MAssets.GetSprite("UI/stat_tracker." + (_goalStat is BuyProductIdStat ? $"{EStat.BuyProduct}" : Id));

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
        EngineLog.Error($"{nameof(StatTracker)}: Trying to set {name} with Id different from current {otherName}!");
        return false;
    }

    [TextFamily("stat_tracker.")]
    static IEnumerable<string> Ids =>
    [
        .. Enum.GetValues<EStat>().Where(static stat => stat is not (EStat.None or EStat.Trick)).Select(static stat => $"{stat}"),
        .. Enum.GetValues<TrickType>().Where(static trick => trick != TrickType.None).Select(static trick => $"{EStat.Trick}_{trick}"),
    ];
}
