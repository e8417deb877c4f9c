using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>All published maps, in the order of a ranking or as a search finds them, page after page.</summary>
public class WorkshopContainer_MapBrowser : WorkshopContainer
{
    /// <summary>Who comes back from a map finds the page from which he went.</summary>
    static ListMapsRequest _request;

    public MapBrowserPresetTabContainer PresetTabs;
    public MButton PreviousButton, NextButton, AllTimesButton;
    public Label PageText;

    SearchMapsPageData? _page;

    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_Browse;

    protected override void OnInit()
    {
        PresetTabs.Init();
        PresetTabs.OnSelectedChanged += (_, preset) => Choose(preset!.Type);
        if (_request.RankingPreset == MapRankingType.None)
            _request.RankingPreset = PresetTabs.SelectedData!.Type;
        PreviousButton.OnClickEvent += () => Turn(-1);
        NextButton.OnClickEvent += () => Turn(1);
        AllTimesButton.OnClickEvent += () =>
        {
            _request.SearchArgs!.SearchPeriod = SearchPeriod.All;
            List(MapRankingType.Search);
        };
        DrawPages();
    }

    protected override void OnOpen() => Ask(static async () => (await Client.ListMaps(_request)).Value, Draw).Forget();

    void Choose(MapRankingType ranking)
    {
        if (ranking == MapRankingType.Search)
            ScreenManager.inst.Create(new SearchMapScreenData(_request.SearchArgs!) { OnCloseEvent = OnSearchClosed });
        else if (ranking != _request.RankingPreset)
            List(ranking);
    }

    /// <summary>Who hasn't searched sees what he saw before.</summary>
    void OnSearchClosed(MapSearchArgs args, bool changed)
    {
        if (changed)
            List(MapRankingType.Search);
        else
            PresetTabs.Select(PresetTabs.Data.First(static preset => preset.Type == _request.RankingPreset));
    }

    void List(MapRankingType ranking)
    {
        (_request.RankingPreset, _request.Page) = (ranking, 0);
        OnOpen();
    }

    void Turn(int by)
    {
        int last = _page == null ? 0 : Math.Max(0, _page.TotalResults - 1) / Math.Max(1, _page.PageSize);
        _request.Page = Math.Clamp(_request.Page + by, 0, last);
        OnOpen();
    }

    void Draw(ListMapsResponse? answer)
    {
        _page = answer?.PageData;
        _request.Page = _page?.PageIndex ?? _request.Page;
        DrawPages();
        bool isSearch = _request.RankingPreset == MapRankingType.Search;
        Gallery.Draw(answer == null ? NoAnswer() : new GroupModel("", MFormat.Localize(isSearch ? "Search.Nothing" : "MapsListIsEmpty"), answer.Maps ?? []));
        Gallery.Container.GetInParents<ScrollView>()!.Position = Anchor.TopLeft;
        AllTimesButton.EnableRootGO(isSearch && _page is { TotalResults: 0 } && _request.SearchArgs!.SearchPeriod != SearchPeriod.All);
    }

    void DrawPages()
    {
        PageText.Text = _page is { TotalResults: > 0 } page ? MFormat.PagedAmount(page.StartIndex + 1, page.EndIndex + 1, page.TotalResults) : "";
        PreviousButton.SetInteractiable(_page is { StartIndex: > 0 });
        NextButton.SetInteractiable(_page != null && _page.EndIndex < _page.TotalResults - 1);
    }

    [AtStart]
    static void Forget() => _request = new() { SearchArgs = new() };
}
