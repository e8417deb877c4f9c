using Mirevale.Data.Content;
using Mirevale.Maps;

namespace Mirevale.Gameplay;

/// <summary>The running level.</summary>
[NotBuilt]
public class GameSystem : Component
{
    public static GameSystem? inst;

    /// <summary>The player-made map to play, if it is one.</summary>
    public static MapLoadArgs? mapLoadArgs;

    public LevelController levelController;

    public static bool IsTutorial => inst.Exists() && inst.CurrentLevelInfo?.levelType == LevelType.tutorial;

    public MReactiveProperty<GameState> StateProperty { get; } = new(GameState.BeforeGameplay);
    public GameState State => StateProperty.Value;

    public LevelInfo? CurrentLevelInfo => Game.contentManager.LevelInfos.Find(level => level.Id == Object.Scene!.Name);

    public Task Initialize()
    {
        inst = this;
        return Task.CompletedTask;
    }

    public void StartGame()
    {
    }
}
