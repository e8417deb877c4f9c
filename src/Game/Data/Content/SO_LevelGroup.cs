namespace Mirevale.Data.Content;

/// <summary>Levels that are offered together, in their order.</summary>
public class SO_LevelGroup : SO_BaseLevelGroup, IChecked
{
    public IEnumerable<string> Mistakes() => levels.Where(static level => level.difficulty == null).Select(static level => $"{level.Id} has no difficulty to stand under.");

    [TextFamily("Level.Name.")]
    static IEnumerable<string> Levels => Assets.All<SO_LevelGroup>("Levels/_Groups").SelectMany(static group => group.levels).Select(static level => level.Id);
}
