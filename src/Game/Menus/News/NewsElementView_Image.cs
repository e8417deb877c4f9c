using Mirevale.Ui.Media.Loading;

namespace Mirevale.Menus.News;

public class NewsElementView_Image : NewsElementView
{
    const float Height = 156;

    public Label CaptionText;
    public ImageLoader ImageLoader;

    protected override void OnInit()
    {
        CaptionText.Text = RichText.Escape(Description.Caption);
        CaptionText.Object.Active = Description.Caption != "";
        ImageLoader.Load(new(ImageData.FromURL(Description.Url ?? ""))).Forget();
    }

    /// <summary>In a frame.</summary>
    [Template("Prefabs/News/Elements/Image")]
    static SceneObject Framed()
    {
        Image picture = Make.FillingPicture();
        var view = new NewsElementView_Image { LayoutElement = new(0), CaptionText = Make.Small().Centered(), ImageLoader = Loader(picture) };
        return new("image")
        {
            view, view.LayoutElement, new Column { Spacing = 4 },
            new SceneObject("frame") { new LayoutSize(height: Height), Make.Plate("card"), new SceneObject("inside") { UiRect.Fill(4), picture.Object }, view.ImageLoader.Object },
            view.CaptionText.Object,
        };
    }

    /// <summary>As large as its block.</summary>
    [Template("Prefabs/News/Elements/Backdrop")]
    static SceneObject Whole()
    {
        Image picture = Make.FillingPicture();
        picture.Shader = null;
        var view = new NewsElementView_Image { LayoutElement = new(0), CaptionText = Make.Small(), ImageLoader = Loader(picture) };
        return new("backdrop") { view, view.LayoutElement, picture.Object, view.ImageLoader.Object, view.CaptionText.Object };
    }

    static ImageLoader Loader(Image picture)
    {
        SceneObject spinner = Make.Spinner().Object;
        var loader = new ImageLoader { TargetImage = picture, LoadingIndicator = spinner };
        _ = new SceneObject("loader") { loader, new Row { Align = Spot.Center }, spinner };
        return loader;
    }
}
