using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Main;
using Mirevale.Menus.PlayModes;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Reviews;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Hud.EndScreens;

/// <summary>Base class for the screens shown when a level is won.</summary>
public abstract class WinScreen : UIContainer<WinScreenData>
{
    public AudioInfoSO WinAudio;

    /// <summary>The replay next to the dialog, or null on screens without one.</summary>
    public VideoReplayDrawer? VideoReplayDrawer;

    protected WinScreen() => HidesAdBanner = true;

    public override void Init()
    {
    }

    public override void OnShow()
    {
        AudioManager.Instance.Play2D(WinAudio);
        VideoReplayDrawer?.Show();
    }

    public override void OnHide()
    {
        VideoReplayDrawer?.Hide();
        Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.LevelComplete, showDelay: 1).Forget();
    }

    /// <summary>Closes the screen. Called when a button leaves or restarts the level.</summary>
    protected virtual void RestoreUIState() => Hide();

    /// <summary>Closes the screen after all rewards have been claimed. Then leaves, unless something else comes first, e.g. a minigame.</summary>
    protected void FinishClaiming(Action leave)
    {
        RestoreUIState();
        if (Data.OnRewardClaimed?.Invoke(leave) != true)
            leave();
    }

    /// <summary>Returns to the menu, then opens the level selection, unless the first lootbox is waiting for a slot the player can free. If the player has won every level, opens the play modes instead, but only if there is one they haven't tried.</summary>
    /// <param name="isReplay">Whether the player had already won this level. If so, the level selection opens even if they have won every level, because they may want to replay more.</param>
    protected static async Task GoToNextLevel(bool isReplay = false)
    {
        PlayModeManager modes = PlayModeManager.Inst;
        bool isInSelectedMode = modes.GetCurrentSelectedPlayMode() is { LevelsGroup.levels: var levels } && (GameSystem.IsMinigame || levels.Contains(GameSystem.inst.CurrentLevelInfo));
        await GameSystem.inst.GotoMenu();
        if (!isInSelectedMode || MainMenuCanvas.inst is not { } menu)
            return;
        if (modes.HasWonAllLevels && isReplay)
            menu.EnterCurrentPlayModeUI(showPlayModesOnClose: true).Forget();
        else if (modes.HasWonAllLevels && modes.HasUntriedMode)
            PlayModeButton.OpenPlayModes();
        else if (!modes.HasWonAllLevels && (!LootboxManager.inst.CanFreeSlot || Game.Data.Inventory.WaitingLootboxes.Count != 1))
            menu.Play();
    }

    /// <summary>Creates the dialog, with a replay of the level's last few seconds next to it.</summary>
    protected static SceneObject CreateDialog(WinScreen screen, Label title, params UiElement[] body)
    {
        screen.WinAudio = AudioInfoSO.Get("Win");
        SceneObject dialog = HudParts.CreateDialog(screen, "joy", title, body);
        screen.Root.Object.Add(UiKit.Corner(Anchor.BottomRight, screen.VideoReplayDrawer = VideoReplayDrawer.Build()));
        return dialog;
    }
}
