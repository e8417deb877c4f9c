namespace Mirevale.Ui.Screens;

/// <summary>Shows notices that rise, stay for a moment and fade.</summary>
public class UINotificationManager : Component
{
    internal const string Folder = "Prefabs/UI/Notifications/";

    public static UINotificationManager inst;

    /// <summary>Seconds that a notice lives.</summary>
    public float Duration = 3.5f;

    SceneObject _containerT;

    public void Init() => inst = this;

    public void Create(string text, Color textColor, string templateName)
    {
        var notice = Assets.Get<Template>(Folder + templateName)!.Create<UINotification>(_containerT);
        notice.Text.Text = text;
        notice.Text.Color = textColor;
        notice.CanvasGroup.Alpha = 0;
        notice.CanvasGroup.TweenAlpha(1, 0.3f);
        notice.CanvasGroup.TweenAlpha(0, 0.2f).Delay(Duration - 0.3f);
        notice.RootT.Shift = Vector2.Zero;
        notice.RootT.TweenShift(new(0, 150), 0.4f).With(Ease.OutBack);
        notice.Object.Destroy(after: Duration);
    }

    protected override void OnCreated() => _containerT = Object.Add(new SceneObject("Notices") { new Canvas { Order = CanvasOrder.Notices } });
}
