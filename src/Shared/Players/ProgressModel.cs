namespace Tolvar.Shared;

/// <summary>A player's progress as stored by the server.</summary>
public class ProgressModel
{
    public List<PlayerStatModel> Stats = [];

    /// <summary>The number of daily coin steps the player received on <see cref="DailyCoinsDay"/>.</summary>
    public int DailyCoinsIndex;
    public int DailyCoinsDay;

    public event Action<PlayerStatModel>? OnStatChanged;

    public void Add(string id, long value)
    {
        PlayerStatModel stat = GetOrCreate(id);
        stat.Value += value;
        OnStatChanged?.Invoke(stat);
    }

    public void Set(string id, long value)
    {
        PlayerStatModel stat = GetOrCreate(id);
        stat.Value = value;
        OnStatChanged?.Invoke(stat);
    }

    PlayerStatModel GetOrCreate(string id)
    {
        PlayerStatModel? stat = Stats.Find(known => known.Id == id);
        if (stat == null)
            Stats.Add(stat = new PlayerStatModel(id, 0));
        return stat;
    }
}
