using static Tolvar.Shared.ListMapCommentsRequest;

namespace Mirevale.Workshop.Community;

/// <summary>Shows all comments on a map, page by page.</summary>
public partial class MapCommunityScreen : UIContainer<MapCommunityScreenData>
{
    static readonly SortStrategy[] SortOrders = [SortStrategy.Likes, SortStrategy.PostTime];   // in the order of the tabs

    public MButton CloseButton, WriteButton;
    public NamedTabs SortButtons;
    public List<(int Direction, MButton Button)> PageButtons;
    public Label TitleText, StatsText;
    public CommentSectionView CommentSectionView;

    CommentSectionPresenter? _presenter;
    (int Page, SortStrategy Sort) _loaded;   // the page and sort order currently shown

    public MReactiveProperty<SortStrategy> Sort { get; } = new(SortStrategy.Likes);
    public MReactiveProperty<int> Page { get; } = new(0);

    public ListMapCommentsRequest CompositeRequest => new() { MapId = Data.Map.Model.Meta.OnlineId, Page = Page.Value, Sort = Sort.Value };

    public override void Init()
    {
        Page.Value = Data.Page;
        _loaded = (Page.Value, Sort.Value);
        CloseButton.OnClickEvent += Hide;
        WriteButton.OnClickEvent += CommentSectionView.Invoke_OnRequestPublishComment;
        SortButtons.Init();
        SortButtons.CreateTabs([("Comments.MostLiked", "like"), ("Comments.Newest", "new")]);
        SortButtons.Select(Array.IndexOf(SortOrders, Sort.Value), forceNotify: false);
        SortButtons.OnSelectedChanged += (index, _) => Sort.Value = SortOrders[index];
        foreach ((int direction, MButton button) in PageButtons)
            button.OnClickEvent += () => Page.Value = Math.Max(0, Page.Value + direction);
        Sort.OnChanged += (_, _) => Load().Forget();
        Page.OnChanged += (_, _) => Load().Forget();
    }

    public override void OnShow()
    {
        _presenter = new(Data.CommentsModel, CommentSectionView);
        _presenter.OnPublishCommentEvent += OnPublishComment;
        Data.CommentsModel.OnStatsChanged += CommentsModel_OnStatsChanged;
        CommentsModel_OnStatsChanged();
        TitleText.Text = MFormat.Localize("Map.Title", RichText.Escape(Data.Map.Model.Name ?? ""));
        DrawMap();
    }

    public override void OnHide() => Data.CommentsModel.OnStatsChanged -= CommentsModel_OnStatsChanged;

    /// <summary>Removes the comments only after the screen has closed, so that they fade out with it.</summary>
    public override void OnDispose() => _presenter?.Dispose();

    void OnPublishComment(CommentModel comment) => Data.OnCommentAddedByPlayer?.Invoke(comment);

    void CommentsModel_OnStatsChanged() => DrawStats(Data.CommentsModel.Stats);

    void DrawStats(CommentSectionStats stats)
    {
        StatsText.Text = stats.LocalizedString();
        foreach ((int direction, MButton button) in PageButtons)
            button.EnableRootGO(direction < 0 ? stats.StartIndex > 0 : stats.EndIndex < stats.TotalComments);
    }

    /// <summary>Loads the selected page. If the server doesn't respond, restores the previous selection so the player can try again.</summary>
    async Task Load()
    {
        bool isLoaded;
        using (OverlayUI.inst.ShowBusy("LoadingComments"))
            isLoaded = await Data.CommentsModel.Load(CompositeRequest);
        if (isLoaded)
            _loaded = (Page.Value, Sort.Value);
        Page.SetValueWithoutNotify(_loaded.Page);
        Sort.SetValueWithoutNotify(_loaded.Sort);
        SortButtons.Select(Array.IndexOf(SortOrders, _loaded.Sort), forceNotify: false);
    }
}
