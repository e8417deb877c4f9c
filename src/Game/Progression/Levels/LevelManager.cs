using Mirevale.Data.Content;
using Mirevale.Data.Records;

namespace Mirevale.Progression.Levels;

[NotBuilt]
public class LevelManager
{
    public static LevelManager Inst;

    public void Init() => Inst = this;

    /// <summary>Made when it is first asked for.</summary>
    public LevelData GetLevelData(string id)
    {
        List<LevelData> levels = Game.Data.Gameplay.Levels;
        if (levels.Find(level => level.Id == id) is { } known)
            return known;
        bool isOpen = Game.contentManager.LevelInfos.Find(level => level.Id == id)?.DefaultLevelState == LevelState.Unlocked;
        var made = new LevelData { Id = id, State = isOpen ? MapLockState.Unlocked : MapLockState.Locked };
        levels.Add(made);
        return made;
    }
}
