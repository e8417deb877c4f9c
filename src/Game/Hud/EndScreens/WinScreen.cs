using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Main;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Reviews;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Hud.EndScreens;

/// <summary>Base class for the screens shown when a level is won.</summary>
public abstract class WinScreen : UIContainer<WinScreenData>
{
    public AudioInfoSO WinAudio;

    /// <summary>Null on screens without a replay.</summary>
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

    /// <summary>Closes the screen. Called before a button leaves the level.</summary>
    protected virtual void RestoreUIState() => Hide();

    /// <summary>Leaves the screen once all rewards have been claimed, unless something else comes first, e.g. a minigame.</summary>
    protected void FinishClaiming(Action leave)
    {
        RestoreUIState();
        if (Data.OnRewardClaimed?.Invoke(leave) != true)
            leave();
    }

    /// <summary>Returns to the menu and opens the level selection or, once all levels there are won, any play modes the player hasn't tried yet. Stays in the menu if the player first has to open a lootbox to make room for the next one.</summary>
    /// <param name="isReplay">Whether the player had already won this level. They may want to replay others too, so the level selection opens even if they have won them all.</param>
    protected static async Task GoToNextLevel(bool isReplay = false)
    {
        PlayModeManager modes = PlayModeManager.Inst;
        bool isInSelectedMode = modes.GetCurrentSelectedPlayMode() is { LevelsGroup.levels: var levels } && (GameSystem.IsMinigame || levels.Contains(GameSystem.inst.CurrentLevelInfo));
        await GameSystem.inst.GotoMenu();
        if (!isInSelectedMode || MainMenuCanvas.inst is not { } menu)
            return;
        if (modes.HasWonAll && isReplay)
            menu.EnterCurrentPlayModeUI(showPlayModesOnClose: true).Forget();
        else if (modes.HasWonAll ? modes.HasNewPlayMode() : !LootboxManager.inst.CanFreeSlot)
            menu.Play();
    }

    /// <summary>Creates the dialog, with a replay of the last few seconds next to it.</summary>
    protected static SceneObject CreateDialog(WinScreen screen, Label title, params Element[] body)
    {
        screen.WinAudio = AudioInfoSO.Get("Win");
        SceneObject dialog = HudParts.Dialog(screen, "joy", title, body);
        screen.Root.Object.Add(UiKit.Corner(Anchor.BottomRight, screen.VideoReplayDrawer = VideoReplayDrawer.Build()));
        return dialog;
    }
}
