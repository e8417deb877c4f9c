namespace Mirevale.Unused.Screens;

/// <summary>Keeps the player from pressing anything while an ad is fetched. If none comes, he gets the game back.</summary>
public class AdManagerScreen : UIContainer<AdManagerScreenData>
{
    /// <summary>In real time.</summary>
    const float MostSeconds = 5;

    float _cancelTimer;

    public override void Init()
    {
    }

    public override void OnShow() => _cancelTimer = MostSeconds;

    public override void OnHide()
    {
    }

    public override void OnTick()
    {
        if (IsShown && (_cancelTimer -= Clock.RealDelta) <= 0)
            Hide();
    }

    [Screen(typeof(AdManagerScreenData))]
    static SceneObject Screen() => UiKit.Cards(new AdManagerScreen(), UiKit.CenteredRow(UiKit.Spinner()));
}
