namespace Mirevale.Workshop.Browser;

/// <summary>Lays out the search form.</summary>
public partial class SearchMapScreen
{
    const float Width = 832;

    [Screen(typeof(SearchMapScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new SearchMapScreen
        {
            Layer = 1, HideOnBackgroundClick = true, TagsDrawer = MapTagListDrawer.Build(), TagsButton = UiKit.Button("MapScreen.Tags", Palette.Raised, "plus").Sized(height: 52),
            SearchField = CreateField("search", "Search.Text", 68, 28), CreatorField = CreateField("player", "Search.Creator", 76, 22),
            SortOption = SearchOption.Build("Search.SortBy"), DirectionOption = SearchOption.Build("Search.Direction"), PeriodOption = SearchOption.Build("Search.Period"), LanguageOption = SearchOption.Build("Search.Language"),
        };
        return UiKit.Window(screen, Width, UiKit.Title("Search.Title"), screen.CloseButton = UiKit.CloseButton(),
            screen.SearchField,
            UiKit.Row(screen.TagsDrawer, screen.TagsButton),
            UiKit.ResponsiveButtonRow(screen.SortOption.Button, screen.DirectionOption.Button, screen.PeriodOption.Button),
            UiKit.ResponsiveButtonRow(screen.LanguageOption.Button, screen.CreatorField),
            UiKit.Row(screen.ResetButton = UiKit.Button("Search.Reset", icon: "reset").Sized(width: 200, height: 88), screen.SearchButton = UiKit.MainButton("Search.Go", "search").Sized(height: 88).Growing()));
    }

    static TextField CreateField(string icon, string key, float height, float size)
    {
        TextField field = UiKit.TextField(key).Sized(0, height);
        field.Insets = new(56, 8, 18, 8);
        field.Label.FontSize = field.Placeholder.FontSize = size;
        UiKit.Column(field).Add(new SceneObject("icon") { UiRect.At(Anchor.Left, new(32), new(16, 0)).Floating(), UiKit.Icon(icon, 32).Object });
        return field;
    }
}
