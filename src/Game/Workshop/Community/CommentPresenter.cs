namespace Mirevale.Workshop.Community;

/// <summary>Keeps a comment's view up to date and forwards its clicks.</summary>
public sealed class CommentPresenter : IDisposable
{
    readonly ICommentView _view;

    public CommentPresenter(CommentModel model, ICommentView view)
    {
        (Model, _view) = (model, view);
        model.OnModelChanged += Draw;
        view.OnClick += OnViewClicked;
        Draw();
    }

    public CommentModel Model { get; }

    public Vector2 Position => _view.Position;

    public event Action<CommentPresenter>? OnCommentClick;

    public void Dispose()
    {
        Model.OnModelChanged -= Draw;
        _view.OnClick -= OnViewClicked;
        _view.Dispose();
    }

    void Draw() => _view.Draw(Model);

    void OnViewClicked() => OnCommentClick?.Invoke(this);
}
