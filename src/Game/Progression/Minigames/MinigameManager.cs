using Mirevale.Data.Records;
using Mirevale.Hud.EndScreens;
using Mirevale.Progression.Levels;

namespace Mirevale.Progression.Minigames;

/// <summary>Offers a minigame after every few won levels: each of them once, in turn, and then any.</summary>
public class MinigameManager : Component
{
    /// <summary>Stands for any minigame.</summary>
    const int Any = -1;

    static List<LevelInfo> Minigames => Game.contentManager.LevelInfos.FindAll(static level => level.levelType == LevelType.Minigame);

    static GameplayData Saved => Game.Data.Gameplay;

    static MinigamesRemoteConfig Config => Game.Config<MinigamesRemoteConfig>();

    /// <summary>At least one, or each minigame would lead into the next.</summary>
    static int Goal => Math.Max(1, Config.LevelCompletionsGoal);

    /// <summary>Levels won towards the next minigame.</summary>
    [Probe("minigame.wins")]
    static int Wins => Saved.MinigameMilestoneLevelCompletes;

    /// <summary>A save may come from a game that had more of them.</summary>
    static int NextIndex => Saved.ExplicitMinigameIndex is var index && index >= 0 && index < Minigames.Count ? index : Any;

    /// <summary>Where the player was going when the last one came between.</summary>
    public Action? Onward { get; private set; }

    public void OnLevelCompleted() => Saved.MinigameMilestoneLevelCompletes++;

    /// <summary>After a win: how many are left until the next minigame, if there are any.</summary>
    public void DrawMilestone(MinigameMilestoneDrawer drawer)
    {
        drawer.Object.Active = Minigames.Count > 0;
        if (drawer.Object.Active)
            drawer.Draw(new() { OldCount = Wins - 1, CurrentCount = Wins, GoalCount = Goal });
    }

    /// <summary>False if none is due.</summary>
    /// <param name="onward">Leads on whoever has played it, or doesn't want to.</param>
    public bool TryShowMinigameScreen(Action? onward = null)
    {
        if (Wins < Goal || Minigames.Count == 0)
            return false;
        Onward = onward;
        ScreenManager.inst.Create(new MinigameScreenData
        {
            Minigames = Minigames,
            ExplicitMinigameIndex = NextIndex,
            CanSkip = Saved.MinigamesPlayed >= Config.MinigamesToEnableSkip,
            OnSkip = onward,
        });
        return true;
    }

    public void OnMinigameEnter()
    {
        Saved.ExplicitMinigameIndex = NextIndex != Any && NextIndex + 1 < Minigames.Count ? NextIndex + 1 : Any;
        Saved.MinigamesPlayed++;
        Saved.MinigameMilestoneLevelCompletes = 0;
    }

    public void OnMinigameSkipped() => Saved.MinigameMilestoneLevelCompletes = 0;

    /// <summary>The program ends in the midst of one, or he leaves before he has begun it: the next win brings another.</summary>
    public void OnMinigameBrokenOff() => Saved.MinigameMilestoneLevelCompletes = Goal - 1;
}
