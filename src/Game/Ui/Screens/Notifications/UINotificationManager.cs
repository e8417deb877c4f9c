namespace Mirevale.Ui.Screens.Notifications;

/// <summary>Shows short messages that rise and fade out. A new message pushes the others up and replaces any message with the same text.</summary>
public class UINotificationManager : Component
{
    internal const string Folder = "Prefabs/UI/Notifications/";
    const float BaseHeight = 150,   // above the middle of the window
        VerticalSpacing = UINotification.Height + 8;

    public static UINotificationManager inst;

    public float Duration = 3.5f;   // seconds

    SceneObject _containerT;

    public void Init() => inst = this;

    public void Create(string text, Color textColor, string templateName)
    {
        RemoveDuplicates(text);
        var notification = Assets.Get<Template>(Folder + templateName)!.Create<UINotification>(_containerT);
        notification.Text.Text = text;
        notification.Text.Color = Palette.TextColorOn(Palette.Cream, textColor);
        notification.CanvasGroup.Alpha = 0;
        notification.CanvasGroup.TweenAlpha(1, 0.3f);
        notification.CanvasGroup.TweenAlpha(0, 0.2f).Delay(Duration - 0.3f);
        notification.Object.Destroy(delay: Duration);
        ArrangeNotifications();
    }

    public void Clear() => _containerT.DestroyAllChildren();

    protected override void OnCreated() => _containerT = Object.Add(new SceneObject("Notices") { new Canvas { Order = CanvasOrder.Notifications } });

    void RemoveDuplicates(string text)
    {
        foreach (SceneObject existing in _containerT.Children)
            if (existing.Get<UINotification>()!.Text.Text == text)
                existing.Destroy();
    }

    void ArrangeNotifications()
    {
        foreach (SceneObject notification in _containerT.Children)
        {
            UiRect rect = notification.Get<UINotification>()!.RootT;
            int newerCount = _containerT.Children.Count - 1 - notification.SiblingIndex;
            Tween.Stop(rect);
            rect.TweenShift(new(0, BaseHeight + newerCount * VerticalSpacing), 0.4f).With(Ease.OutBack);
        }
    }
}
