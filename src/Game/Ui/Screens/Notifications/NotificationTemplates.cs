using Mirevale.Economy.Currencies;

namespace Mirevale.Ui.Screens.Notifications;

/// <summary>The kinds of notices, each with its icon: a plain one, and one for each currency.</summary>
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
        Templates.Add(UINotificationManager.Folder + name, () => Notice(icon(), tint ?? Color.White));

    static SceneObject Notice(Sprite? icon, Color tint)
    {
        UiRect place = UiRect.Along(Anchor.Center, UINotification.Height, fromEnds: 40);
        var notice = new UINotification { RootT = place, CanvasGroup = new UiGroup { BlocksPointer = false }, Text = UiKit.Line(), SpawnSoundInfo = AudioInfoSO.Get("Notification") };
        (notice.Text.Wraps, notice.Text.FontSize) = (true, 20);   // a file's place may need two lines
        var plate = new SceneObject("plate") { UiKit.PanelImage("notice"), new Row { Padding = new(32, 0, 32, 4), Spacing = 12 } };
        if (icon != null)
            plate.Add(new SceneObject("icon") { new LayoutSize(44, 44), new Image { Sprite = icon, Color = tint, KeepsAspect = true } });
        plate.Add(notice.Text.Object);
        return new("notice") { place, notice, notice.CanvasGroup, new Row { Align = Anchor.Center, Stretches = true }, plate };
    }
}
