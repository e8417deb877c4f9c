namespace Mirevale.Unused.Screens;

/// <summary>Announces an ad with a countdown, so it doesn't come as a surprise.</summary>
public class AdCountdownPanel : UIContainer<AdCountdownPanelData>
{
    public Label CountdownText;

    Routine _countdownTask;

    public override void Init()
    {
    }

    public override void OnShow() => _countdownTask = Run(CountDown((int)Data.CountdownTime));

    public override void OnHide() => _countdownTask.Stop();

    IEnumerator<After> CountDown(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            CountdownText.Text = $"{MFormat.TextIconStr(TextIcon.Timer)} {seconds}";
            Tween.Complete(CountdownText.Object);
            CountdownText.Object.PunchScale(new(0.05f), 0.15f);
            yield return After.RealSeconds(1);
        }
        Hide();
    }

    [Screen(typeof(AdCountdownPanelData))]
    static SceneObject BuildScreen()
    {
        var panel = new AdCountdownPanel { CountdownText = UiKit.Title().Centered() };
        return UiKit.Dialog(panel, UiKit.Line("Ads.Soon").Centered(), panel.CountdownText);
    }
}
