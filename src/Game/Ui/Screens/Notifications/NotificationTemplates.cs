using Mirevale.Economy.Currencies;

namespace Mirevale.Ui.Screens.Notifications;

/// <summary>Registers the types of notifications: one without an icon, one for connection problems, and one per currency.</summary>
static class NotificationTemplates
{
    [AtStart]
    static void Register()
    {
        Add("Default", static () => null);
        Add("NoInternet", static () => Assets.Get<Sprite>("UI/icons#world"), Palette.Ink);
        foreach (string currency in Assets.Paths<CurrencyInfo>(CurrencyInfo.Folder))
            Add(Path.GetFileName(currency), () => Assets.Get<CurrencyInfo>(currency)?.Icon);
    }

    static void Add(string name, Func<Sprite?> icon, Color? tint = null) =>
        Templates.Add(UINotificationManager.Folder + name, () => CreateNotification(icon(), tint ?? Color.White));

    static SceneObject CreateNotification(Sprite? icon, Color tint)
    {
        UiRect rect = UiRect.Along(Anchor.Center, UINotification.Height, inset: 40);
        var notification = new UINotification { RootT = rect, CanvasGroup = new UiGroup { BlocksPointer = false }, Text = UiKit.Line(), SpawnSoundInfo = AudioInfoSO.Get("Notification") };
        (notification.Text.Wraps, notification.Text.FontSize) = (true, 20);   // file paths may need two lines
        var panel = new SceneObject("plate") { UiKit.PanelImage("notice"), new Row { Padding = new(32, 0, 32, 4), Spacing = 12 } };
        if (icon != null)
            panel.Add(new SceneObject("icon") { new LayoutSize(44, 44), new Image { Sprite = icon, Color = tint, KeepsAspect = true } });
        panel.Add(notification.Text.Object);
        return new("notice") { rect, notification, notification.CanvasGroup, new Row { Align = Anchor.Center, Stretches = true }, panel };
    }
}
