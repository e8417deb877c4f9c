using Mirevale.Data.AssetRefs;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.Reporting;

namespace Mirevale.Workshop.Community;

/// <summary>Keeps what is seen of a map's comments in step with them, and does what the player wants to do there.</summary>
public sealed class CommentSectionPresenter : IDisposable
{
    readonly CommentSectionModel _model;
    readonly ICommentSectionView _view;
    readonly Dictionary<CommentModel, CommentPresenter> _presenters = [];

    /// <summary>What he has written and nobody has got: it stands there when he tries again.</summary>
    string _unsent = "";

    public CommentSectionPresenter(CommentSectionModel model, ICommentSectionView view)
    {
        (_model, _view) = (model, view);
        view.OnRequestPublishComment += Write;
        model.Comments.OnAdded += OnAdded;
        model.Comments.OnRemoved += OnRemoved;
        foreach (CommentModel comment in model.Comments.List)
            AddComment(comment);
        DrawEmptiness();
    }

    /// <summary>His comment is posted, and stands in the list.</summary>
    public event Action<CommentModel>? OnPublishCommentEvent;

    public void Dispose()
    {
        _view.OnRequestPublishComment -= Write;
        _model.Comments.OnAdded -= OnAdded;
        _model.Comments.OnRemoved -= OnRemoved;
        foreach (CommentPresenter comment in _presenters.Values)
            comment.Dispose();
        _presenters.Clear();
        _view.Dispose();
    }

    void OnAdded(int index, CommentModel comment)
    {
        AddComment(comment, index);
        DrawEmptiness();
    }

    void OnRemoved(int index, CommentModel comment)
    {
        if (_presenters.Remove(comment, out CommentPresenter? presenter))
            presenter.Dispose();
        DrawEmptiness();
    }

    void AddComment(CommentModel comment, int? index = null)
    {
        var presenter = new CommentPresenter(comment, _view.CreateCommentView(index));
        presenter.OnCommentClick += ShowOptions;
        _presenters.Add(comment, presenter);
    }

    void DrawEmptiness() => _view.EnableNoCommentsText(_model.Comments.Count == 0);

    /// <summary>On one's own server there is nobody to report to.</summary>
    void ShowOptions(CommentPresenter presenter)
    {
        CommentModel comment = presenter.Model;
        List<PopupOption> options =
        [
            Option("Profile", "player", "Default", () => ClientMisc.Inst.OpenPlayerProfile(comment.Player.Id).Forget()),
            Option("Like", "like", "Default", () => Like(comment).Forget()),
        ];
        options[^1].IsInteractable = !comment.IsLikedByCurrentUser;
        if (!ServerChoice.IsOwn)
            options.Add(Option("ReportComment", "report", "Red", () => ReportScreen.Open(ReportTargetType.Comment, comment.Id)));
        OptionsPopupManager.inst.Draw(presenter.Position, options);
    }

    static PopupOption Option(string key, string icon, string color, Action onClick) =>
        new() { Text = MFormat.Localize(key), Icon = Assets.Get<Sprite>("UI/icons#" + icon), ButtonColor = MAssets.GetColor("PopupOptionButton." + color), OnClick = onClick };

    static async Task Like(CommentModel comment)
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("LikeComments"))) && (await Network.ApiClient!.LikeComment(new() { CommentId = comment.Id, Like = 1 })).Value is { } answer)
            comment.UpdateLikes(answer.Likes, answer.CurrentUserLike);
    }

    /// <summary>His session may have ended since he came.</summary>
    void Write()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("PublishComments"))))
            ScreenManager.inst.Create(new EnterTextScreenData
            {
                TitleText = MFormat.Localize("CommentScreen.Title"),
                DefaultValue = _unsent,
                Validator = new TextValidator_Relaxed(),
                ValidationArgs = new() { MinLength = GameCommon.MinCommentLength, MaxLength = GameCommon.MaxCommentLength, NameOfTheThing = MFormat.Localize("Comment") },
                ResultCallback = result =>
                {
                    if (result.Success)
                        Publish(result.Value ?? "").Forget();
                },
            });
    }

    async Task Publish(string text)
    {
        _unsent = text;
        Response<PostMapCommentResponse> answer;
        using (OverlayUI.inst.ShowBusy("SendingToTheServer"))
            answer = await Network.ApiClient!.CommentMap(new() { MapId = _model.MapId, Text = text });
        if (answer.Value is not { } posted)
            return;
        if (posted.NewComment != null)
        {
            _unsent = "";
            posted.NewComment.Player = Network.ApiClient.PlayerManager.Current;
            var comment = new CommentModel(posted.NewComment);
            _model.AddPosted(comment);
            OnPublishCommentEvent?.Invoke(comment);
        }
        if (posted.Error != GameError.None)
            MessageScreen.Error(posted.Error);
    }
}
