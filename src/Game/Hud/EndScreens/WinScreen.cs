using Korvo.Audio;
using Mirevale.Services.Reviews;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a level that was won.</summary>
public abstract class WinScreen : UIContainer<WinScreenData>
{
    public AudioInfoSO WinAudio;

    /// <summary>Not on each of them.</summary>
    public VideoReplayDrawer? VideoReplayDrawer;

    protected WinScreen() => HidesBanner = true;

    /// <summary>Until then nothing else should ask for the player's eyes.</summary>
    public virtual bool HasShownStars => true;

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
    protected void GoOn(Action leave)
    {
        RestoreUIState();
        if (Data.OnRewardClaimed?.Invoke(leave) != true)
            leave();
    }

    /// <summary>With his last seconds beside it.</summary>
    protected static SceneObject Dialog(WinScreen screen, Label title, params Element[] body)
    {
        screen.WinAudio = AudioInfoSO.Named("Win");
        SceneObject whole = HudParts.Dialog(screen, "joy", title, body);
        screen.Root.Object.Add(Make.Corner(Spot.BottomRight, screen.VideoReplayDrawer = VideoReplayDrawer.Build()));
        return whole;
    }
}
