namespace Mirevale.Workshop.Community;

public interface ICommentSectionView : IDisposable
{
    event Action? OnRequestPublishComment;

    /// <param name="index">The comment's position in the list, or null to add it at the end.</param>
    ICommentView CreateCommentView(int? index = null);

    void EnableNoCommentsText(bool enable);
}
