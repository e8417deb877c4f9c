using Mirevale.Data.AssetRefs;

namespace Mirevale.Progression.Levels;

/// <summary>A group of levels, in the order shown in the menu.</summary>
public class SO_LevelGroup : SO_BaseLevelGroup, IValidatable
{
    public IEnumerable<string> Validate()
    {
        foreach (LevelInfo level in levels)
        {
            if (level.difficulty == null)
                yield return $"{level.Id} has no difficulty.";
            if (level.LevelIconRef == MAssets.inst.ErrorSprite)
                yield return $"{level.Id} has no icon in 'Sprites/LevelIcons'.";
        }
    }

    [GeneratedTextKeys("Level.Name.")]
    static IEnumerable<string> Levels => Assets.All<SO_LevelGroup>("Levels/_Groups").SelectMany(static group => group.levels).Select(static level => level.Id);
}
