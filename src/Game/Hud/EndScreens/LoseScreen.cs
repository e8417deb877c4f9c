using Korvo.Audio;
using Mirevale.Core.Pointer;
using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a level that wasn't won.</summary>
public abstract class LoseScreen : UIContainer<LoseScreenData>
{
    /// <summary>In real seconds.</summary>
    const double Rest = 0.7;

    /// <summary>So far, as a share of the screen, the mouse may stray from where he aimed.</summary>
    const float AimRoom = 0.1f;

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

    /// <summary>Whoever still fires would press a button that he hasn't seen. Whoever has gone to one with the mouse means it.</summary>
    IEnumerator<After> WaitForRest()
    {
        Vector2 aim = Input.Pointer.Position;
        yield return After.True(() => IsShown);
        UiGroup buttons = Root.Object.Get<UiGroup>()!;
        buttons.BlocksPointer = false;   // keys press only what the pointer could
        double shot = Clock.RealNow;
        yield return After.True(() =>
        {
            if (InputSystem.GetKey(InputAction.Shoot) || Input.Pointer.Held && MInput.ScreenDistanceInPercentOfMinDimension(aim, Input.Pointer.Position) < AimRoom)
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
