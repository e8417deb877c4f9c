namespace Mirevale.Gameplay;

/// <summary>Something the player has to do a certain number of times to win.</summary>
public class LevelObjective(LevelObjectiveType type, int target)
{
    public LevelObjectiveType Type => type;

    public int Target => target;

    public MReactiveProperty<int> Current { get; } = new(0);

    public bool IsComplete => Current.Value >= Target;
}
