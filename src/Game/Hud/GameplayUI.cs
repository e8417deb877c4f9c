using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.EndScreens;
using Mirevale.Progression.Levels;
using Mirevale.Services;

namespace Mirevale.Hud;

/// <summary>What the player sees over a running level.</summary>
[NotBuilt]
public partial class GameplayUI : Component
{
    const string RagdollControlScreenPath = "Prefabs/UI/InGame/ControlScreen_Ragdoll";

    public static GameplayUI inst;

    public UiRect Root;

    public ControlScreen_Ragdoll RagdollControls { get; private set; }

    public void Init() => inst = this;

    /// <summary>The level is set up, and its first stage may have shown its controls already.</summary>
    public void InitInGame()
    {
        Show(true);
        RagdollControls = InstantiateControlScreen<ControlScreen_Ragdoll>(Assets.Get<Template>(RagdollControlScreenPath)!);
        RagdollControls.Setup(SPlayer.instance.controller);
        RagdollControls.Init();
        PutAtBottom(RagdollControls);
    }

    /// <summary>Controls do nothing during a pause.</summary>
    public void Tick()
    {
        if (!Clock.IsHeld)
            CurrentScreen?.Tick();
    }

    public void DisposeOnGameEnd() => DisposeControlScreens();

    public void Show(bool show) => Root.Object.Active = show;

    /// <summary>Seconds left, and what share of the time is used up, 0 to 1.</summary>
    public void DrawTimer(float time, float percent, bool animate)
    {
    }

    /// <summary>The buttons for restart, checkpoint and exit, after what they depend on has changed.</summary>
    public void UpdateRestartUI()
    {
    }

    /// <summary>Reddens the edges of the screen; 1 is as red as it gets.</summary>
    public void AddBloodScreen(float amount)
    {
    }

    /// <summary>Whatever isn't a win is lost. Each type of level has its own screens.</summary>
    public void ShowGameplayEndScreen(GameEndData data)
    {
        AdManager.Inst.BannerPush(false);
        Show(false);
        SO_LevelType type = GameSystem.inst.LevelTypeInfo;
        if (GameSystem.inst.Result == GameResult.Win)
            ScreenManager.inst.Create(type.WinScreenRef.Asset!, new WinScreenData { Stars = data.Stars, Rewards = data.Rewards, OnRewardClaimed = OnWinScreenRewardClaimed, GameEnd = data });
        else
            ScreenManager.inst.Create(type.LoseScreenRef.Asset!, new LoseScreenData { Failure = data.Failure });
    }

    static void OnWinScreenRewardClaimed() => Game.Inst.minigameManager.TryShowMinigameScreen();
}
