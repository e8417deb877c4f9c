namespace Mirevale.Workshop.Community;

public interface ICommentSectionView : IDisposable
{
    event Action? OnRequestPublishComment;

    /// <param name="index">Its place among the others; null for the last.</param>
    ICommentView CreateCommentView(int? index = null);

    void EnableNoCommentsText(bool enable);
}
