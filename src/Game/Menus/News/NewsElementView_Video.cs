using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.News;

public class NewsElementView_Video : NewsElementView_Picture
{
    public VideoLoader VideoLoader;

    /// <summary>Loads a video. Regardless of its aspect ratio, the video fills its space, as images in the news do.</summary>
    protected override void Load(string url) => VideoLoader.LoadVideo(new(url, AspectMode.None)).Forget();

    [Template("Prefabs/News/Elements/Video")]
    static SceneObject BuildFramed()
    {
        var view = new NewsElementView_Video();
        return view.CreateFramed(view.CreateLoadingVideo(UiKit.CoverImage(), UiKit.PanelImage("picture")));
    }

    [Template("Prefabs/News/Elements/MovingBackdrop")]
    static SceneObject BuildFullSize()
    {
        var view = new NewsElementView_Video();
        Image image = UiKit.CoverImage();
        image.Shader = null;
        return view.CreateFullSize(view.CreateLoadingVideo(image, new() { CatchesPointer = false }));
    }

    SceneObject CreateLoadingVideo(Image image, Image placeholder)
    {
        placeholder.Color = Palette.Ink;
        VideoLoader = new() { RawImage = image, PlaceholderBackground = placeholder, Loading = UiKit.Spinner().Object, AspectFitter = new() };
        image.Object.Add(VideoLoader.AspectFitter);
        return new("video") { VideoLoader, new SceneObject("placeholder") { placeholder }, image.Object, CreateLoadingIndicator(VideoLoader.Loading) };
    }
}
