using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Community;

/// <summary>Shows a map's ID, price, file size and other details.</summary>
public class MapInfoScreen : UIContainer<MapInfoScreenData>
{
    const float RowHeight = 54;

    public MButton CloseButton;
    public Label TitleText, LanguageText;
    public Image LanguageIcon;
    public SceneObject Info;   // details that only published maps have

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        MapModel map = Data.Map.Model;
        TitleText.Text = MFormat.Localize("Map.Title", RichText.Escape(map.Name ?? ""));
        if (map.PublishedData is { } published)
        {
            AddInfoRow("number", "MapId", $"{map.Meta.OnlineId}");
            AddInfoRow("shop", "Price", MFormat.CurrencyStr(new(CurrencyType.Coins, (int)(published.StoreItem?.Price ?? 0))));
            AddInfoRow("size", "Map.Stat.FileSize", MFormat.FileSize(map.FileSize));
            AddInfoRow("calendar", "CreatedAt", MFormat.FormatCalendarDate(map.Meta.CreationDate));
            AddInfoRow("settings", "GameVersion", RichText.Escape(NetworkUtils.ToOneLine((published as IMap)?.GameVersion ?? "", 20)));
        }
        bool isAnyLanguage = map.Meta.Lang == "";
        LanguageInfo language = FindLanguage(map.Meta.Lang) ?? FindLanguage("en")!;
        (LanguageIcon.Sprite, LanguageIcon.Object.Active) = (language.Icon, !isAnyLanguage);
        LanguageText.Text = isAnyLanguage ? MFormat.Localize("Search.AnyLanguage") : MFormat.LanguageName(language.LanguageCode);
    }

    public override void OnHide()
    {
    }

    void AddInfoRow(string icon, string key, string value)
    {
        if (value == "")
            return;
        Label text = UiKit.Line();
        text.Text = value;
        Info.Add(CreateInfoRow(icon, key, text));
    }

    static LanguageInfo? FindLanguage(string? code) => Game.contentManager.LanguageInfos.Find(language => language.LanguageCode == code);

    static SceneObject CreateInfoRow(string icon, string key, params UiElement[] value)
    {
        Label name = UiKit.Line(key);
        Image iconImage = UiKit.Icon(icon, 32);
        name.Color = iconImage.Color = Palette.Muted;
        return UiKit.Entry([iconImage, name.Growing(), .. value]).Sized(height: RowHeight);
    }

    [Screen(typeof(MapInfoScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new MapInfoScreen { Layer = 1, HideOnBackgroundClick = true, Info = UiKit.Column(), LanguageIcon = UiKit.Picture(36), LanguageText = UiKit.Line() };
        return UiKit.Window(screen, 480, screen.TitleText = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(), screen.Info, CreateInfoRow("world", "Map.Language", screen.LanguageIcon, screen.LanguageText));
    }
}
