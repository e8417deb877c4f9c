namespace Mirevale.Menus.News;

/// <summary>An image or video with a caption.</summary>
public abstract class NewsElementView_Picture : NewsElementView
{
    const float Height = 156;

    static readonly Vector2 PosterSize = new(640, 360);

    /// <summary>The clickable frame around the picture. Null if it has none.</summary>
    public MButton? Button;
    public Label CaptionText;

    protected override void OnInit()
    {
        CaptionText.Text = RichText.Escape(Description.Caption);
        CaptionText.Object.Active = Description.Caption != "";
        if (Button != null)
            InitLink(Button);
        Load(Description.Url ?? "");
    }

    protected abstract void Load(string url);

    /// <summary>Creates a small picture with a frame.</summary>
    protected SceneObject Framed(SceneObject picture)
    {
        Frame(picture).Sized(height: Height);
        return new("framed") { this, LayoutElement, new Column { Spacing = 4 }, Button!.Object, CaptionText.Object };
    }

    /// <summary>Creates a large picture in the middle of its block, which isn't cropped.</summary>
    protected SceneObject Poster(SceneObject picture)
    {
        Frame(picture).Sized(PosterSize.X, PosterSize.Y);
        return new("poster") { this, LayoutElement, new Column { Spacing = 4, Align = Anchor.Center, Stretches = false }, Button!.Object, CaptionText.Object };
    }

    /// <summary>Creates a picture that fills its block.</summary>
    protected SceneObject FullSize(SceneObject picture)
    {
        (LayoutElement, CaptionText) = (new(0), UiKit.Caption());
        return new("whole") { this, LayoutElement, picture, CaptionText.Object };
    }

    MButton Frame(SceneObject picture)
    {
        (LayoutElement, CaptionText) = (new(0), UiKit.Caption().Centered());
        picture.Add(UiRect.Fill(4));
        return Button = UiKit.Button(new SceneObject("frame") { UiKit.PanelImage("card"), picture });
    }

    protected static SceneObject LoadingIndicator(SceneObject spinner) => new("waiting") { new Row { Align = Anchor.Center }, spinner };
}
