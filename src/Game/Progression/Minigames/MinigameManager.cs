using Mirevale.Data.Records;
using Mirevale.Hud.EndScreens;
using Mirevale.Progression.Levels;

namespace Mirevale.Progression.Minigames;

/// <summary>Offers a minigame after every few wins. The first minigames come in a fixed order, later ones at random.</summary>
public class MinigameManager : Component
{
    const int RandomMinigameIndex = -1;   // a random minigame

    static List<LevelInfo> Minigames => Game.contentManager.LevelInfos.FindAll(static level => level.levelType == LevelType.Minigame);

    static GameplayData SavedGameplay => Game.Data.Gameplay;

    static MinigamesRemoteConfig Config => Game.Config<MinigamesRemoteConfig>();

    /// <summary>The number of wins needed for the next minigame. At least 1, or each minigame would lead straight to the next.</summary>
    static int RequiredWins => Math.Max(1, Config.LevelCompletionsGoal);

    /// <summary>The number of wins since the last minigame.</summary>
    [Probe("minigame.wins")]
    static int WinsSinceLastMinigame => SavedGameplay.MinigameMilestoneLevelCompletes;

    /// <summary>The index of the next minigame. Checked because the save may come from a version with more minigames.</summary>
    static int NextIndex => SavedGameplay.ExplicitMinigameIndex is var index && index >= 0 && index < Minigames.Count ? index : RandomMinigameIndex;

    /// <summary>The action to run after the minigame, e.g. starting the next level.</summary>
    public Action? OnContinue { get; private set; }

    public void OnLevelCompleted() => SavedGameplay.MinigameMilestoneLevelCompletes++;

    /// <summary>Shows how many wins the player still needs for the next minigame.</summary>
    public void DrawMilestone(MinigameMilestoneDrawer drawer)
    {
        drawer.Object.Active = Minigames.Count > 0;
        if (drawer.Object.Active)
            drawer.Draw(new() { OldCount = WinsSinceLastMinigame - 1, CurrentCount = WinsSinceLastMinigame, GoalCount = RequiredWins });
    }

    /// <summary>Offers a minigame if one is due, and returns whether it did.</summary>
    /// <param name="onContinue">Called after the minigame, or if the player skips it.</param>
    public bool TryShowMinigameScreen(Action? onContinue = null)
    {
        if (WinsSinceLastMinigame < RequiredWins || Minigames.Count == 0)
            return false;
        OnContinue = onContinue;
        ScreenManager.inst.Create(new MinigameScreenData
        {
            Minigames = Minigames,
            ExplicitMinigameIndex = NextIndex,
            CanSkip = SavedGameplay.MinigamesPlayed >= Config.MinigamesToEnableSkip,
            OnSkip = onContinue,
        });
        return true;
    }

    public void OnMinigameEnter()
    {
        SavedGameplay.ExplicitMinigameIndex = NextIndex != RandomMinigameIndex && NextIndex + 1 < Minigames.Count ? NextIndex + 1 : RandomMinigameIndex;
        SavedGameplay.MinigamesPlayed++;
        SavedGameplay.MinigameMilestoneLevelCompletes = 0;
    }

    public void OnMinigameSkipped() => SavedGameplay.MinigameMilestoneLevelCompletes = 0;

    /// <summary>Offers another minigame after the next win, because the player couldn't finish this one.</summary>
    public void OnMinigameAborted() => SavedGameplay.MinigameMilestoneLevelCompletes = RequiredWins - 1;
}
