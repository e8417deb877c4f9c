using Mirevale.Data.AssetRefs;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.Reporting;

namespace Mirevale.Workshop.Community;

/// <summary>Keeps the list of comments in sync with its model. Lets the player like, report and write comments.</summary>
public sealed class CommentSectionPresenter : IDisposable
{
    readonly CommentSectionModel _model;
    readonly ICommentSectionView _view;
    readonly Dictionary<CommentModel, CommentPresenter> _presenters = [];

    /// <summary>A comment that couldn't be posted. It reappears in the text field when the player tries again.</summary>
    string _draft = "";

    public CommentSectionPresenter(CommentSectionModel model, ICommentSectionView view)
    {
        (_model, _view) = (model, view);
        view.OnRequestPublishComment += AskForComment;
        model.Comments.OnAdded += OnAdded;
        model.Comments.OnRemoved += OnRemoved;
        foreach (CommentModel comment in model.Comments.List)
            AddComment(comment);
        UpdateNoCommentsText();
    }

    /// <summary>Raised once the player's comment has been posted and added to the list.</summary>
    public event Action<CommentModel>? OnPublishCommentEvent;

    public void Dispose()
    {
        _view.OnRequestPublishComment -= AskForComment;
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
        UpdateNoCommentsText();
    }

    void OnRemoved(int index, CommentModel comment)
    {
        if (_presenters.Remove(comment, out CommentPresenter? presenter))
            presenter.Dispose();
        UpdateNoCommentsText();
    }

    void AddComment(CommentModel comment, int? index = null)
    {
        var presenter = new CommentPresenter(comment, _view.CreateCommentView(index));
        presenter.OnCommentClick += ShowOptions;
        _presenters.Add(comment, presenter);
    }

    void UpdateNoCommentsText() => _view.EnableNoCommentsText(_model.Comments.Count == 0);

    /// <summary>Shows a menu with everything the player can do with a comment. Reporting is left out on the player's own server, because nobody would read the report.</summary>
    void ShowOptions(CommentPresenter presenter)
    {
        CommentModel comment = presenter.Model;
        List<PopupOption> options =
        [
            CreateOption("Profile", "player", "Default", () => ClientMisc.Inst.OpenPlayerProfile(comment.Player.Id).Forget()),
            CreateOption("Like", "like", "Default", () => Like(comment).Forget()),
        ];
        options[^1].IsInteractable = !comment.IsLikedByCurrentUser;
        if (!ServerChoice.IsOwnServer)
            options.Add(CreateOption("ReportComment", "report", "Red", () => ReportScreen.Open(ReportTargetType.Comment, comment.Id)));
        OptionsPopupManager.inst.Draw(presenter.Position, options);
    }

    static PopupOption CreateOption(string key, string icon, string color, Action onClick) =>
        new() { Text = MFormat.Localize(key), Icon = Assets.Get<Sprite>("UI/icons#" + icon), ButtonColor = MAssets.GetColor("PopupOptionButton." + color), OnClick = onClick };

    static async Task Like(CommentModel comment)
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("LikeComments"))) && (await Network.ApiClient!.LikeComment(new() { CommentId = comment.Id, Like = 1 })).Value is { } response)
            comment.UpdateLikes(response.Likes, response.CurrentUserLike);
    }

    /// <summary>Asks the player for a comment. They may have to log in first, because their session can expire while the screen is open.</summary>
    void AskForComment()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("PublishComments"))))
            ScreenManager.inst.Create(new EnterTextScreenData
            {
                TitleText = MFormat.Localize("CommentScreen.Title"),
                DefaultValue = _draft,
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
        _draft = text;
        Response<PostMapCommentResponse> response;
        using (OverlayUI.inst.ShowBusy("SendingToTheServer"))
            response = await Network.ApiClient!.CommentMap(new() { MapId = _model.MapId, Text = text });
        if (response.Value is not { } posted)
            return;
        if (posted.NewComment != null)
        {
            _draft = "";
            posted.NewComment.Player = Network.ApiClient.PlayerManager.Current;
            var comment = new CommentModel(posted.NewComment);
            _model.AddPostedComment(comment);
            OnPublishCommentEvent?.Invoke(comment);
        }
        if (posted.Error != GameError.None)
            MessageScreen.Error(posted.Error);
    }
}
