namespace Mirevale.Unused.Screens;

/// <summary>Blocks input while an ad is loading. Closes automatically if that takes too long.</summary>
public class AdManagerScreen : UIContainer<AdManagerScreenData>
{
    const float Timeout = 5;   // seconds, real time

    float _cancelTimer;

    public override void Init()
    {
    }

    public override void OnShow() => _cancelTimer = Timeout;

    public override void OnHide()
    {
    }

    public override void OnTick()
    {
        if (IsShown && (_cancelTimer -= Clock.RealDelta) <= 0)
            Hide();
    }

    [Screen(typeof(AdManagerScreenData))]
    static SceneObject BuildScreen() => UiKit.Cards(new AdManagerScreen(), UiKit.CenteredRow(UiKit.Spinner()));
}
