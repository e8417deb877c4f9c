namespace Mirevale.Workshop.Community;

public interface ICommentView : IDisposable
{
    /// <summary>In pixels of the window: there the menu of the comment opens.</summary>
    Vector2 Position { get; }

    event Action? OnClick;

    void Draw(ICommentModel comment);
}
