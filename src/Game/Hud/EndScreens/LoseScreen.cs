using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

/// <summary>Base class for the screens shown when a level is lost.</summary>
public abstract class LoseScreen : UIContainer<LoseScreenData>
{
    public Label LoseText;
    public AudioInfoSO LoseAudio;

    protected LoseScreen() => HidesAdBanner = true;

    public override void Init()
    {
    }

    public override void OnShow()
    {
        AudioManager.Instance.Play2D(LoseAudio);
        LoseText.Text = MFormat.Localize(Data.Failure switch
        {
            GameFailure.OutOfTime => "title.out_of_time",
            GameFailure.AllyDied => "title.ally_died",
            GameFailure.PlayerDied => "title.you_are_dead",
            _ => "title.lost",
        });
        if (GameSystem.inst.LostWhileAiming)
            DelayButtons();
    }

    public override void OnHide()
    {
    }

    /// <summary>Disables the buttons until the player stops firing, so they don't press one by accident.</summary>
    void DelayButtons() => GetAllInChildren<MButton>(includeInactive: true).ForEach(button => Run(button.DisableUntilInputReleased()));

    /// <summary>Closes the screen and brings back the HUD. Called when a button leaves, restarts or resumes the level.</summary>
    protected virtual void RestoreUIState()
    {
        GameplayUI.inst.Show(true);
        Hide();
    }
}
