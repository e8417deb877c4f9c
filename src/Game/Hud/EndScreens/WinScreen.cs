using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Main;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Reviews;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a level that was won.</summary>
public abstract class WinScreen : UIContainer<WinScreenData>
{
    public AudioInfoSO WinAudio;

    /// <summary>Not on each of them.</summary>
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

    /// <summary>Before one of its buttons leads away.</summary>
    protected virtual void RestoreUIState() => Hide();

    /// <summary>Once all is claimed.</summary>
    protected void FinishClaiming(Action leave)
    {
        RestoreUIState();
        if (Data.OnRewardClaimed?.Invoke(leave) != true)
            leave();
    }

    /// <summary>
    /// Where he chose this level he chooses the next, also if a minigame came between. Once all are won there, he sees what else there is to play, until he has tried that.
    /// Whoever has to open a lootbox before his next win comes by them.
    /// </summary>
    /// <param name="isReplay">He had won it before: once all are won there, he may want to win others again, too.</param>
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

    /// <summary>With his last seconds beside it.</summary>
    protected static SceneObject CreateDialog(WinScreen screen, Label title, params Element[] body)
    {
        screen.WinAudio = AudioInfoSO.Get("Win");
        SceneObject dialog = HudParts.Dialog(screen, "joy", title, body);
        screen.Root.Object.Add(UiKit.Corner(Anchor.BottomRight, screen.VideoReplayDrawer = VideoReplayDrawer.Build()));
        return dialog;
    }
}
