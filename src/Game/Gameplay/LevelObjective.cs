namespace Mirevale.Gameplay;

/// <summary>One of the things that must be done to win.</summary>
public class LevelObjective(LevelObjectiveType type, int target)
{
    public LevelObjectiveType Type => type;

    /// <summary>How many are needed.</summary>
    public int Target => target;

    /// <summary>How many are done.</summary>
    public MReactiveProperty<int> Current { get; } = new(0);

    public bool IsComplete => Current.Value >= Target;
}
