using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.News;

public class NewsElementView_Video : NewsElementView_Picture
{
    public VideoLoader VideoLoader;

    /// <summary>Like all pictures of the news it fills its place.</summary>
    protected override void Load(string url) => VideoLoader.LoadVideo(new(url, AspectMode.None)).Forget();

    [Template("Prefabs/News/Elements/Video")]
    static SceneObject Framed()
    {
        var view = new NewsElementView_Video();
        return view.Framed(view.Video(Make.FillingPicture(), Make.Plate("picture")));
    }

    [Template("Prefabs/News/Elements/MovingBackdrop")]
    static SceneObject Whole()
    {
        var view = new NewsElementView_Video();
        Image picture = Make.FillingPicture();
        picture.Shader = null;
        return view.Whole(view.Video(picture, new() { CatchesPointer = false }));
    }

    SceneObject Video(Image picture, Image placeholder)
    {
        placeholder.Color = Paint.Ink;
        VideoLoader = new() { RawImage = picture, PlaceholderBackground = placeholder, Loading = Make.Spinner().Object, AspectFitter = new() };
        picture.Object.Add(VideoLoader.AspectFitter);
        return new("video") { VideoLoader, new SceneObject("placeholder") { placeholder }, picture.Object, Waiting(VideoLoader.Loading) };
    }
}
