using Mirevale.Ui.Audio;

namespace Mirevale.Ui.Screens;

/// <summary>The kinds of notices, each with its icon.</summary>
static class NotificationTemplates
{
    [AtStart]
    static void Register()
    {
        Add("Default", "");
        Add("NoInternet", "UI/icons#world");
        foreach (string currency in new[] { "Coins", "Money", "Gems", "Heart" })
            Add(currency, "Sprites/TextIcons#" + currency);
    }

    static void Add(string name, string icon) => Templates.Add(UINotificationManager.Folder + name, () => Notice(icon));

    static SceneObject Notice(string icon)
    {
        UiRect place = UiRect.At(Spot.Center, new(0, 64));
        var notice = new UINotification { RootT = place, CanvasGroup = new UiGroup { BlocksPointer = false }, Text = Make.Line(), SpawnSoundInfo = Assets.Get<AudioInfoSO>("Audio/Infos/Notification") };
        var o = new SceneObject("notice") { place, notice, notice.CanvasGroup, new FitContent { Width = true, Height = false }, Make.Plate("notice"), new Row { Padding = new(32, 0, 32, 4), Spacing = 12 } };
        if (icon != "")
            o.Add(new SceneObject("icon") { new LayoutSize(44, 44), new Image { Sprite = Assets.Get<Sprite>(icon) } });
        o.Add(notice.Text.Object);
        return o;
    }
}
