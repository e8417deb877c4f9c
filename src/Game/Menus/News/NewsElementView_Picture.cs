namespace Mirevale.Menus.News;

/// <summary>An image or video with a caption.</summary>
public abstract class NewsElementView_Picture : NewsElementView
{
    const float Height = 156;

    static readonly Vector2 PosterSize = new(640, 360);

    public MButton? Button;   // the clickable frame, if there is one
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

    /// <summary>Creates a small image or video with a frame.</summary>
    protected SceneObject CreateFramed(SceneObject media)
    {
        Frame(media).Sized(height: Height);
        return new("framed") { this, LayoutElement, new Column { Spacing = 4 }, Button!.Object, CaptionText.Object };
    }

    /// <summary>Creates a large 16:9 image or video in the centre of its block.</summary>
    protected SceneObject CreatePoster(SceneObject media)
    {
        Frame(media).Sized(PosterSize.X, PosterSize.Y);
        return new("poster") { this, LayoutElement, new Column { Spacing = 4, Align = Anchor.Center, Stretches = false }, Button!.Object, CaptionText.Object };
    }

    /// <summary>Creates an image or video that fills its block.</summary>
    protected SceneObject CreateFullSize(SceneObject media)
    {
        (LayoutElement, CaptionText) = (new(0), UiKit.Caption());
        return new("full size") { this, LayoutElement, media, CaptionText.Object };
    }

    MButton Frame(SceneObject media)
    {
        (LayoutElement, CaptionText) = (new(0), UiKit.Caption().Centered());
        media.Add(UiRect.Fill(4));
        return Button = UiKit.Button(new SceneObject("frame") { UiKit.PanelImage("card"), media });
    }

    protected static SceneObject CreateLoadingIndicator(SceneObject spinner) => new("loading") { new Row { Align = Anchor.Center }, spinner };
}
