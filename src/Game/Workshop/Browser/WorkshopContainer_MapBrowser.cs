using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>Lists all published maps, page by page. The player can choose a ranking or search for maps.</summary>
public class WorkshopContainer_MapBrowser : WorkshopContainer
{
    static ListMapsRequest _request;   // static, so players who return from a map find the list on the same page

    public MapBrowserPresetTabContainer PresetTabs;
    public MButton PreviousButton, NextButton, AllTimeButton;
    public Label PageText;

    SearchMapsPageData? _page;

    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_Browse;

    protected override void OnInit()
    {
        PresetTabs.Init();
        PresetTabs.OnSelectedChanged += (_, preset) => SelectRanking(preset!.Type);
        if (_request.RankingPreset == MapRankingType.None)
            _request.RankingPreset = PresetTabs.SelectedData!.Type;
        PreviousButton.OnClickEvent += () => ChangePage(-1);
        NextButton.OnClickEvent += () => ChangePage(1);
        AllTimeButton.OnClickEvent += () =>
        {
            _request.SearchArgs!.SearchPeriod = SearchPeriod.All;
            LoadRanking(MapRankingType.Search);
        };
        DrawPages();
    }

    protected override void OnOpen() => Load(static async () => (await Client.ListMaps(_request)).Value, Draw).Forget();

    void SelectRanking(MapRankingType ranking)
    {
        if (ranking == MapRankingType.Search)
            ScreenManager.inst.Create(new SearchMapScreenData(_request.SearchArgs!) { OnCloseEvent = OnSearchClosed });
        else if (ranking != _request.RankingPreset)
            LoadRanking(ranking);
    }

    /// <summary>Lists the search results. If the player closed the form without searching, selects the tab of the current ranking again.</summary>
    void OnSearchClosed(MapSearchArgs args, bool shouldSearch)
    {
        if (shouldSearch)
            LoadRanking(MapRankingType.Search);
        else
            PresetTabs.Select(PresetTabs.Data.First(static preset => preset.Type == _request.RankingPreset));
    }

    void LoadRanking(MapRankingType ranking)
    {
        (_request.RankingPreset, _request.Page) = (ranking, 0);
        OnOpen();
    }

    void ChangePage(int offset)
    {
        int lastPage = _page == null ? 0 : Math.Max(0, _page.TotalResults - 1) / Math.Max(1, _page.PageSize);
        _request.Page = Math.Clamp(_request.Page + offset, 0, lastPage);
        OnOpen();
    }

    void Draw(ListMapsResponse? response)
    {
        _page = response?.PageData;
        _request.Page = _page?.PageIndex ?? _request.Page;
        DrawPages();
        bool isSearch = _request.RankingPreset == MapRankingType.Search;
        Gallery.Draw(response == null ? CreateNoResponseGroup() : new GroupModel("", MFormat.Localize(isSearch ? "Search.Nothing" : "MapsListIsEmpty"), response.Maps ?? []));
        Gallery.Container.GetInParents<ScrollView>()!.Position = Anchor.TopLeft;
        AllTimeButton.EnableRootGO(isSearch && _page is { TotalResults: 0 } && _request.SearchArgs!.SearchPeriod != SearchPeriod.All);
    }

    void DrawPages()
    {
        PageText.Text = _page is { TotalResults: > 0 } page ? MFormat.PagedAmount(page.StartIndex + 1, page.EndIndex + 1, page.TotalResults) : "";
        PreviousButton.SetInteractiable(_page is { StartIndex: > 0 });
        NextButton.SetInteractiable(_page != null && _page.EndIndex < _page.TotalResults - 1);
    }

    [AtStart]
    static void ResetRequest() => _request = new() { SearchArgs = new() };
}
