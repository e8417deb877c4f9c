using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a level that wasn't won.</summary>
public abstract class LoseScreen : UIContainer<LoseScreenData>
{
    /// <summary>In real seconds.</summary>
    const double Rest = 0.7;

    public Label LoseText;
    public AudioInfoSO LoseAudio;

    protected LoseScreen() => HidesBanner = true;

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
        if (GameSystem.inst.FellAiming)
            Run(WaitForRest());
    }

    public override void OnHide()
    {
    }

    /// <summary>Whoever still fires would press a button that he hasn't seen.</summary>
    IEnumerator<After> WaitForRest()
    {
        yield return After.True(() => IsShown);
        UiGroup buttons = Root.Object.Get<UiGroup>()!;
        buttons.BlocksPointer = false;   // keys press only what the pointer could
        double shot = Clock.RealNow;
        yield return After.True(() =>
        {
            if (InputSystem.GetKey(InputAction.Shoot))
                shot = Clock.RealNow;
            return Clock.RealNow > shot + Rest;
        });
        buttons.BlocksPointer = true;
    }

    /// <summary>Before one of its buttons leads away, or back into the level.</summary>
    protected virtual void RestoreUIState()
    {
        GameplayUI.inst.Show(true);
        Hide();
    }
}
