using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a level that wasn't won.</summary>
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
        if (GameSystem.inst.DiedWhileAiming)
            DelayButtons();
    }

    public override void OnHide()
    {
    }

    /// <summary>Whoever still fires would press one that he hasn't seen.</summary>
    void DelayButtons() => GetAllInChildren<MButton>(includeInactive: true).ForEach(button => Run(button.DisableUntilInputReleased()));

    /// <summary>Before one of its buttons leads away, or back into the level.</summary>
    protected virtual void RestoreUIState()
    {
        GameplayUI.inst.Show(true);
        Hide();
    }
}
