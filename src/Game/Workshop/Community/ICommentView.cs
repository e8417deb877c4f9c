namespace Mirevale.Workshop.Community;

public interface ICommentView : IDisposable
{
    Vector2 Position { get; }   // where the comment's options menu opens, in pixels

    event Action? OnClick;

    void Draw(ICommentModel comment);
}
