using Mirevale.Online.Api;
using Mirevale.Online.Profiles;

namespace Mirevale.Workshop.Community;

/// <summary>A single comment on a map. Its height depends on the text.</summary>
public class CommentView : Component, ICommentView
{
    const float IconSize = 56;

    public MButton Button;
    public ProfileIconController ProfileIcon;
    public ProfileNameController Author;
    public Label CommentText, LikesText, PostTimeText;

    /// <summary>Where the comment's options menu opens, near its right edge.</summary>
    public Vector2 Position
    {
        get
        {
            (Vector2 low, Vector2 high) = Get<UiRect>()!.Rect;
            return Object.ToWorld(low + new Vector2(0.85f, 0.5f) * (high - low));
        }
    }

    public event Action? OnClick { add => Button.OnClickEvent += value; remove => Button.OnClickEvent -= value; }

    public void Draw(ICommentModel comment)
    {
        CommentText.Text = RichText.Escape(comment.Text);
        string likes = MFormat.TextIconStr(TextIcon.Like) + (comment.Likes > 0 ? $" {MFormat.Amount(comment.Likes)}" : "");
        LikesText.Text = comment.IsLikedByCurrentUser ? $"<b>{likes}</b>".Color(Color.White) : likes;
        PostTimeText.Text = MFormat.FormatCommentDate(comment.PostTime);
        var author = new PlayerProperty();
        author.SetPlayer(comment.Player);
        ProfileIcon.Init(author);
        Author.Init(author);
    }

    public void Dispose()
    {
        if (this.Exists())
            Object.Destroy();
    }

    internal static SceneObject Build()
    {
        var view = new CommentView
        {
            ProfileIcon = ProfileIconController.Build(IconSize), Author = ProfileNameController.Build(19, withId: false),
            CommentText = UiKit.Line().Wrapped(), LikesText = UiKit.Caption(), PostTimeText = UiKit.Caption(),
        };
        (view.CommentText.Bold, view.CommentText.FontSize) = (false, 18);   // makes the author's name stand out
        view.PostTimeText.Truncates = view.LikesText.Truncates = false;
        SceneObject textColumn = new SceneObject("text") { new Column { Spacing = 2 }, view.Author.Object, view.CommentText.Object }.Growing();
        var details = new SceneObject("details") { new Column { Spacing = 6, Align = Anchor.Right, Stretches = false }, view.PostTimeText.Object, view.LikesText.Object };
        view.Button = UiKit.EntryButton(view, view.ProfileIcon, textColumn, details);
        view.Button.Root.Object.Get<Row>()!.Align = Anchor.TopLeft;
        view.Object.Get<LayoutSize>()!.Preferred = new(float.NaN);
        return view.Object;
    }
}
