using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;

namespace Mirevale.Workshop.Community;

/// <summary>What others say about a map, on its page.</summary>
public class MapComments : Component
{
    public CommentSectionView CommentsView;
    public Label CommentStatsText;
    public MButton CommentButton;
    public SceneObject LoadingComments;

    /// <summary>All that needs a server, and what stands there without one, or for who was signed out of it.</summary>
    public SceneObject Content, MissingText, SignedOutGroup;

    public MButton SignInButton;

    CommentSectionModel? _comments;
    CommentSectionPresenter? _presenter;
    MapController _map;
    bool _isLoaded;

    /// <summary>By the player.</summary>
    public event Action? OnCommentAdded;

    /// <summary>Once its page knows what the workshop says about the map.</summary>
    public void Show(MapController map)
    {
        _map = map;
        if (_comments != null)
            return;
        _comments = new(map.Model.Meta.OnlineId);
        _comments.OnStatsChanged += () => CommentStatsText.Text = _comments.Stats.LocalizedString();
        _presenter = new(_comments, CommentsView);
        CommentButton.OnClickEvent += AskForName;
        Load(_comments).Forget();
    }

    protected override void OnCreated()
    {
        SignInButton.OnClickEvent += static () => Network.MakeSureIsLogged(new(""));
        this.Observe(InternetChecker.Inst.IsConnected, (_, isConnected) =>
        {
            ShowMissing(!_isLoaded && !isConnected);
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
        ShowMissing(false);
        _isLoaded = await comments.Load(new() { MapId = comments.MapId, Sort = ListMapCommentsRequest.SortStrategy.Likes });
        if (!this.Exists())
            return;
        (Content.Active, LoadingComments.Active) = (_isLoaded, false);
        ShowMissing(!_isLoaded);
        CommentsView.EnableNoCommentsText(comments.Comments.Count == 0);
    }

    void ShowMissing(bool isMissing) =>
        (MissingText.Active, SignedOutGroup.Active) = (isMissing && !Network.ApiClient!.IsSignedOut, isMissing && Network.ApiClient!.IsSignedOut);

    /// <summary>Who has no name yet is asked for one first.</summary>
    void AskForName()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("PublishComments"))))
            EnterUsernameScreen.RequireUsername(OpenCommunity);
    }

    void OpenCommunity()
    {
        var shown = new CommentSectionModel(_comments!.MapId);
        foreach (CommentModel comment in _comments.Comments.List)
            shown.AddComment(comment);
        shown.SetStats(_comments.Stats);
        ScreenManager.inst.Create(new MapCommunityScreenData { Map = _map, CommentsModel = shown, OnCommentAddedByPlayer = Add });
    }

    void Add(CommentModel comment)
    {
        _comments!.AddPosted(comment);
        OnCommentAdded?.Invoke();
    }

    internal static MapComments Build()
    {
        var comments = new MapComments { CommentsView = CommentSectionView.Build(), CommentStatsText = UiKit.Caption(), CommentButton = UiKit.Button("Comments.JoinIn", icon: "write").Sized(height: 48), LoadingComments = UiKit.Spinner().Object };
        comments.CommentsView.Object.Add(new SceneObject("wait") { UiRect.Fill().Floating(), new Row { Align = Anchor.Center }, comments.LoadingComments });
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
        _ = new SceneObject("comments") { comments, new LayoutSize(0, 0) { Flexible = 1 }, new Column(), comments.Content, (comments.MissingText = UiKit.EmptyListNotice("Comments.NoAnswer")), comments.SignedOutGroup };
        return comments;
    }
}
