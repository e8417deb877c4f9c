using Mirevale.Ui.Media.Loading;

namespace Mirevale.Menus.News;

public class NewsElementView_Image : NewsElementView_Picture
{
    public ImageLoader ImageLoader;

    protected override void Load(string url) => ImageLoader.Load(new(ImageData.FromURL(url))).Forget();

    [Template("Prefabs/News/Elements/Image")]
    static SceneObject Framed()
    {
        var view = new NewsElementView_Image();
        return view.Framed(view.Picture(UiKit.CoverImage()));
    }

    [Template("Prefabs/News/Elements/Poster")]
    static SceneObject Poster()
    {
        var view = new NewsElementView_Image();
        return view.Poster(view.Picture(UiKit.CoverImage()));
    }

    [Template("Prefabs/News/Elements/Backdrop")]
    static SceneObject FullSize()
    {
        var view = new NewsElementView_Image();
        Image picture = UiKit.CoverImage();
        picture.Shader = null;
        return view.FullSize(view.Picture(picture));
    }

    SceneObject Picture(Image picture)
    {
        ImageLoader = new() { TargetImage = picture, LoadingIndicator = UiKit.Spinner().Object };
        return new("picture") { ImageLoader, picture.Object, LoadingIndicator(ImageLoader.LoadingIndicator) };
    }
}
