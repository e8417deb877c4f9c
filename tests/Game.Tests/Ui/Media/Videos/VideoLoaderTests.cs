using System.Runtime.InteropServices;
using Mirevale.Tests.Online;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Tests.Ui.Media.Videos;

public sealed class VideoLoaderTests : IDisposable
{
    readonly TemporaryDataFolder _folder = new();
    readonly TestServer _server = new();
    readonly VideoLoader _loader = new() { RawImage = new(), PlaceholderBackground = new(), Loading = new("spinner"), AspectFitter = new() };

    public VideoLoaderTests() => Scenes.Active.Add(new SceneObject("video")
    {
        _loader, _loader.Loading, new SceneObject("placeholder") { _loader.PlaceholderBackground }, new SceneObject("picture") { _loader.RawImage, _loader.AspectFitter },
    });

    public void Dispose()
    {
        _server.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Videos_play_in_a_loop_until_they_are_stopped()
    {
        Task<VideoLoaderResult> cancelled = Load("boomtown.webp"), clip = Load("boomtown.webp");
        Assert.Equal((960, 296), WaitFor(clip).VideoDimensions);
        Assert.True(cancelled.IsCanceled);
        Assert.Equal((true, false, false), (_loader.RawImage.Enabled, _loader.PlaceholderBackground.Enabled, _loader.Loading.Active));
        Assert.Equal(960f / 296, _loader.AspectFitter.Ratio);

        var frames = new List<uint>();
        for (double end = Clock.RealNow + 10; Clock.RealNow < end; Loop.Frame(1 / 60.0))
            if (CRC32.ComputeChecksum(MemoryMarshal.AsBytes(_loader.RawImage.Texture!.Pixels.AsSpan()).ToArray()) is var frame && (frames.Count == 0 || frames[^1] != frame))
                frames.Add(frame);
        int length = frames.LastIndexOf(frames[0], frames.Count / 2 + 10);
        Assert.InRange(length, 80, 89);
        Assert.Equal(frames[..length], frames[length..(2 * length)]);

        _loader.Cleanup();
        Assert.Equal((false, true, true), (_loader.RawImage.Enabled, _loader.PlaceholderBackground.Enabled, _loader.Loading.Active));
    }

    [Theory]
    [InlineData("boomtown.webp", 0.001)]
    [InlineData("boomtown.webp", 0)]
    [InlineData("maps.jpg", 1)]
    [InlineData("nothing.webp", 1)]
    public void The_placeholder_stays_visible_if_a_video_cannot_be_played(string name, double fraction)
    {
        _server.Intercept = async (call, server) =>
        {
            Stream response = call.Response.Body;
            using var file = new MemoryStream();
            call.Response.Body = file;
            await server(call);
            call.Response.ContentLength = null;
            await response.WriteAsync(file.ToArray().AsMemory(0, (int)(fraction * file.Length)));
        };
        Assert.StartsWith("_player error: ", Assert.Throws<IOException>(() => WaitFor(Load(name))).Message);
        Assert.Equal((false, true, true), (_loader.RawImage.Enabled, _loader.PlaceholderBackground.Enabled, _loader.Loading.Active));
    }

    Task<VideoLoaderResult> Load(string name) => _loader.LoadVideo(new($"{_server.Address}/pictures/{name}"));

    static T WaitFor<T>(Task<T> task)
    {
        while (!task.IsCompleted)
            Loop.Frame(1 / 60.0);
        return task.GetAwaiter().GetResult();
    }
}
