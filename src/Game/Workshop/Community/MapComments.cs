using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;

namespace Mirevale.Workshop.Community;

/// <summary>The comment section on a map's page.</summary>
public class MapComments : Component
{
    public CommentSectionView CommentsView;
    public Label CommentStatsText;
    public MButton CommentButton;
    public SceneObject LoadingComments;
    public SceneObject Content,   // hidden if the comments can't be loaded
        UnavailableText,   // shown if there's no connection
        SignedOutGroup;   // shown if the player has been signed out
    public MButton SignInButton;

    CommentSectionModel? _comments;
    CommentSectionPresenter? _presenter;
    MapController _map;
    bool _isLoaded;

    /// <summary>Raised when the player posts a comment.</summary>
    public event Action? OnCommentAdded;

    /// <summary>Loads and shows the comments. Call this once the map's data has arrived from the workshop.</summary>
    public void Show(MapController map)
    {
        _map = map;
        if (_comments != null)
            return;
        _comments = new(map.Model.Meta.OnlineId);
        _comments.OnStatsChanged += () => CommentStatsText.Text = _comments.Stats.LocalizedString();
        _presenter = new(_comments, CommentsView);
        CommentButton.OnClickEvent += OnCommentButtonClick;
        Load(_comments).Forget();
    }

    protected override void OnCreated()
    {
        SignInButton.OnClickEvent += static () => Network.MakeSureIsLogged(new(""));
        this.Observe(InternetChecker.Inst.IsConnected, (_, isConnected) =>
        {
            ShowUnavailable(!_isLoaded && !isConnected);
            if (_comments != null && !_isLoaded && isConnected)
                Load(_comments).Forget();
        });
        this.Observe(Network.ApiClient!.IsLoggedIn, (_, isLoggedIn) =>
        {
            if (isLoggedIn && SignedOutGroup.Active && _comments != null)
                Load(_comments).Forget();
        });
    }

    protected override void OnDestroyed() => _presenter?.Dispose();

    async Task Load(CommentSectionModel comments)
    {
        CommentsView.EnableNoCommentsText(false);
        (Content.Active, LoadingComments.Active) = (true, true);
        ShowUnavailable(false);
        _isLoaded = await comments.Load(new() { MapId = comments.MapId, Sort = ListMapCommentsRequest.SortStrategy.Likes });
        if (!this.Exists())
            return;
        (Content.Active, LoadingComments.Active) = (_isLoaded, false);
        ShowUnavailable(!_isLoaded);
        CommentsView.EnableNoCommentsText(comments.Comments.Count == 0);
    }

    void ShowUnavailable(bool isUnavailable) =>
        (UnavailableText.Active, SignedOutGroup.Active) = (isUnavailable && !Network.ApiClient!.IsSignedOut, isUnavailable && Network.ApiClient!.IsSignedOut);

    /// <summary>Opens the list of all comments. Players without a name have to choose one first.</summary>
    void OnCommentButtonClick()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("PublishComments"))))
            EnterUsernameScreen.RequireUsername(OpenAllComments);
    }

    void OpenAllComments()
    {
        var copy = new CommentSectionModel(_comments!.MapId);
        foreach (CommentModel comment in _comments.Comments.List)
            copy.AddComment(comment);
        copy.SetStats(_comments.Stats);
        ScreenManager.inst.Create(new MapCommunityScreenData { Map = _map, CommentsModel = copy, OnCommentAddedByPlayer = OnCommentPosted });
    }

    void OnCommentPosted(CommentModel comment)
    {
        _comments!.AddPostedComment(comment);
        OnCommentAdded?.Invoke();
    }

    internal static MapComments Build()
    {
        var comments = new MapComments { CommentsView = CommentSectionView.Build(), CommentStatsText = UiKit.Caption(), CommentButton = UiKit.Button("Comments.JoinIn", icon: "write").Sized(height: 48), LoadingComments = UiKit.Spinner().Object };
        comments.CommentsView.Object.Add(new SceneObject("loading") { UiRect.Fill().Floating(), new Row { Align = Anchor.Center }, comments.LoadingComments });
        comments.Content = new("content", active: false)
        {
            new LayoutSize(0, 0) { Flexible = 1 }, new Column { Spacing = 12 },
            UiKit.Row(UiKit.Heading("Comments.Title"), comments.CommentStatsText.Growing(), comments.CommentButton), comments.CommentsView.Object,
        };
        comments.SignedOutGroup = new("signed out", active: false)
        {
            UiRect.Fill().Floating(), new Column { Spacing = 16, Align = Anchor.Center, Stretches = false },
            UiKit.Notice("SessionTimeout.Title").Object, (comments.SignInButton = UiKit.Button("SignIn.Title").Sized(240, 48)).Object,
        };
        _ = new SceneObject("comments") { comments, new LayoutSize(0, 0) { Flexible = 1 }, new Column(), comments.Content, (comments.UnavailableText = UiKit.EmptyListNotice("Comments.NoAnswer")), comments.SignedOutGroup };
        return comments;
    }
}
