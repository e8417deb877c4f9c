using Mirevale.Ui.Media.Loading;

namespace Mirevale.Menus.News;

public class NewsElementView_Image : NewsElementView_Picture
{
    public ImageLoader ImageLoader;

    protected override void Load(string url) => ImageLoader.Load(new(ImageData.FromURL(url))).Forget();

    [Template("Prefabs/News/Elements/Image")]
    static SceneObject BuildFramed()
    {
        var view = new NewsElementView_Image();
        return view.CreateFramed(view.CreateLoadingImage(UiKit.CoverImage()));
    }

    [Template("Prefabs/News/Elements/Poster")]
    static SceneObject BuildPoster()
    {
        var view = new NewsElementView_Image();
        return view.CreatePoster(view.CreateLoadingImage(UiKit.CoverImage()));
    }

    [Template("Prefabs/News/Elements/Backdrop")]
    static SceneObject BuildFullSize()
    {
        var view = new NewsElementView_Image();
        Image image = UiKit.CoverImage();
        image.Shader = null;
        return view.CreateFullSize(view.CreateLoadingImage(image));
    }

    SceneObject CreateLoadingImage(Image image)
    {
        ImageLoader = new() { TargetImage = image, LoadingIndicator = UiKit.Spinner().Object };
        return new("picture") { ImageLoader, image.Object, CreateLoadingIndicator(ImageLoader.LoadingIndicator) };
    }
}
