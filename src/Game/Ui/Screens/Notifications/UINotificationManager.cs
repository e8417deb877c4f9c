namespace Mirevale.Ui.Screens.Notifications;

/// <summary>Shows notices that rise, stay for a moment and fade. A new one pushes the others up, and takes the place of one that says the same.</summary>
public class UINotificationManager : Component
{
    internal const string Folder = "Prefabs/UI/Notifications/";

    /// <summary>How far above the middle of the window the newest stands, and each older one above the next.</summary>
    const float BaseHeight = 150, VerticalSpacing = UINotification.Height + 8;

    public static UINotificationManager inst;

    /// <summary>Seconds that a notice lives.</summary>
    public float Duration = 3.5f;

    SceneObject _containerT;

    public void Init() => inst = this;

    public void Create(string text, Color textColor, string templateName)
    {
        RemoveDuplicates(text);
        var notice = Assets.Get<Template>(Folder + templateName)!.Create<UINotification>(_containerT);
        notice.Text.Text = text;
        notice.Text.Color = Palette.TextColorOn(Palette.Cream, textColor);
        notice.CanvasGroup.Alpha = 0;
        notice.CanvasGroup.TweenAlpha(1, 0.3f);
        notice.CanvasGroup.TweenAlpha(0, 0.2f).Delay(Duration - 0.3f);
        notice.Object.Destroy(after: Duration);
        ArrangeNotifications();
    }

    /// <summary>They spoke of what is over.</summary>
    public void Clear() => _containerT.DestroyAllChildren();

    protected override void OnCreated() => _containerT = Object.Add(new SceneObject("Notices") { new Canvas { Order = CanvasOrder.Notifications } });

    void RemoveDuplicates(string text)
    {
        foreach (SceneObject older in _containerT.Children)
            if (older.Get<UINotification>()!.Text.Text == text)
                older.Destroy();
    }

    void ArrangeNotifications()
    {
        foreach (SceneObject notice in _containerT.Children)
        {
            UiRect rect = notice.Get<UINotification>()!.RootT;
            int newer = _containerT.Children.Count - 1 - notice.SiblingIndex;
            Tween.Stop(rect);
            rect.TweenShift(new(0, BaseHeight + newer * VerticalSpacing), 0.4f).With(Ease.OutBack);
        }
    }
}
