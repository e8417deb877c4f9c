namespace Mirevale.Workshop.Community;

/// <summary>A list of comments, or a notice if there are none.</summary>
public class CommentSectionView : Component, ICommentSectionView
{
    public SceneObject Container, NoCommentsText;
    public Template CommentViewTemplate;

    public event Action? OnRequestPublishComment;

    public void Invoke_OnRequestPublishComment() => OnRequestPublishComment?.Invoke();

    public ICommentView CreateCommentView(int? index = null)
    {
        var view = CommentViewTemplate.Create<CommentView>(Container);
        if (index is { } position)
            view.Object.SiblingIndex = position;
        return view;
    }

    public void EnableNoCommentsText(bool enable) => NoCommentsText.Active = enable;

    public void Dispose()
    {
        if (this.Exists())
            Object.Destroy();
    }

    internal static CommentSectionView Build()
    {
        var view = new CommentSectionView { Container = UiKit.List(), NoCommentsText = UiKit.EmptyListNotice("Comments.None"), CommentViewTemplate = new("Comment", CommentView.Build) };
        _ = new SceneObject("comments") { new LayoutSize(0, 0) { Flexible = 1 }, view, new Column(), view.Container.Parent!, view.NoCommentsText };
        return view;
    }
}
