using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.News;

public class NewsElementView_Video : NewsElementView_Picture
{
    public VideoLoader VideoLoader;

    /// <summary>Loads a video. Like the images in the news, it fills its space regardless of its aspect ratio.</summary>
    protected override void Load(string url) => VideoLoader.LoadVideo(new(url, AspectMode.None)).Forget();

    [Template("Prefabs/News/Elements/Video")]
    static SceneObject Framed()
    {
        var view = new NewsElementView_Video();
        return view.Framed(view.Video(UiKit.CoverImage(), UiKit.PanelImage("picture")));
    }

    [Template("Prefabs/News/Elements/MovingBackdrop")]
    static SceneObject FullSize()
    {
        var view = new NewsElementView_Video();
        Image picture = UiKit.CoverImage();
        picture.Shader = null;
        return view.FullSize(view.Video(picture, new() { CatchesPointer = false }));
    }

    SceneObject Video(Image picture, Image placeholder)
    {
        placeholder.Color = Palette.Ink;
        VideoLoader = new() { RawImage = picture, PlaceholderBackground = placeholder, Loading = UiKit.Spinner().Object, AspectFitter = new() };
        picture.Object.Add(VideoLoader.AspectFitter);
        return new("video") { VideoLoader, new SceneObject("placeholder") { placeholder }, picture.Object, LoadingIndicator(VideoLoader.Loading) };
    }
}
