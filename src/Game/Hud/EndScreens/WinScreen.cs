using Korvo.Audio;
using Mirevale.Menus.Preview;
using Mirevale.Services;
using Mirevale.Services.Reviews;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a level that was won.</summary>
public abstract class WinScreen : UIContainer<WinScreenData>
{
    /// <summary>Pixels of the hero's picture for each of the screen's.</summary>
    const int Sharpness = 2;

    static readonly Vector2 HeroSize = new(220, 130);

    public AudioInfoSO WinAudio;

    /// <summary>He cheers behind the upper edge, in what he wears.</summary>
    public Image Hero;

    /// <summary>Not on each of them.</summary>
    public VideoReplayDrawer? VideoReplayDrawer;

    OutfitStudio? _studio;

    protected WinScreen() => HidesBanner = true;

    /// <summary>Until then nothing else should ask for the player's eyes.</summary>
    public virtual bool HasShownStars => true;

    public override void Init()
    {
    }

    public override void OnShow()
    {
        AudioManager.Instance.Play2D(WinAudio);
        _studio = OutfitStudio.OpenFace(Sharpness * (int)HeroSize.X, Sharpness * (int)HeroSize.Y);
        Hero.Texture = _studio.Picture;
        VideoReplayDrawer?.Show();
    }

    public override void OnHide()
    {
        VideoReplayDrawer?.Hide();
        Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.LevelComplete, showDelay: 1).Forget();
    }

    /// <summary>Until then he is seen, also while it fades.</summary>
    public override void OnDispose() => _studio?.Object.Destroy();

    /// <summary>Before one of its buttons leads away.</summary>
    protected virtual void RestoreUIState() => Hide();

    /// <summary>Once all is claimed.</summary>
    protected void GoOn(Action leave)
    {
        RestoreUIState();
        if (Data.OnRewardClaimed?.Invoke(leave) != true)
            leave();
    }

    protected static SceneObject CheeringDialog(WinScreen screen, Label title, params Element[] body)
    {
        screen.Hero = new() { CatchesPointer = false };
        UiRect above = UiRect.At(Spot.Top, HeroSize, new(0, HeroSize.Y)).Floating();
        return HudParts.Dialog(screen, "joy", title, [new SceneObject("hero") { above, screen.Hero }, .. body]);
    }

    /// <summary>With his last seconds beside it.</summary>
    protected static SceneObject Dialog(WinScreen screen, Label title, params Element[] body)
    {
        screen.WinAudio = AudioInfoSO.Named("Win");
        SceneObject whole = CheeringDialog(screen, title, body);
        screen.Root.Object.Add(Make.Corner(Spot.BottomRight, screen.VideoReplayDrawer = VideoReplayDrawer.Build()));
        return whole;
    }
}
