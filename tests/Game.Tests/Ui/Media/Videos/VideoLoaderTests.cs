using System.Runtime.InteropServices;
using Mirevale.Tests.Online;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Tests.Ui.Media.Videos;

public sealed class VideoLoaderTests : IDisposable
{
    readonly PlayerFolder _folder = new();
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
    public void A_clip_begins_again_after_its_last_picture_until_another_one_is_asked_for()
    {
        Task<VideoLoaderResult> former = Load("boomtown.webp"), clip = Load("boomtown.webp");
        Assert.Equal((960, 296), Finish(clip).VideoDimensions);
        Assert.True(former.IsCanceled);
        Assert.Equal((true, false, false), (_loader.RawImage.Enabled, _loader.PlaceholderBackground.Enabled, _loader.Loading.Active));
        Assert.Equal(960f / 296, _loader.AspectFitter.Ratio);

        var seen = new List<uint>();
        for (double end = Clock.RealNow + 10; Clock.RealNow < end; Loop.Frame(1 / 60.0))
            if (CRC32.ComputeChecksum(MemoryMarshal.AsBytes(_loader.RawImage.Texture!.Pixels.AsSpan()).ToArray()) is var picture && (seen.Count == 0 || seen[^1] != picture))
                seen.Add(picture);
        int length = seen.LastIndexOf(seen[0], seen.Count / 2 + 10);
        Assert.InRange(length, 80, 89);
        Assert.Equal(seen[..length], seen[length..(2 * length)]);

        _loader.Cleanup();
        Assert.Equal((false, true, true), (_loader.RawImage.Enabled, _loader.PlaceholderBackground.Enabled, _loader.Loading.Active));
    }

    [Theory]
    [InlineData("boomtown.webp", 0.001)]
    [InlineData("boomtown.webp", 0)]
    [InlineData("maps.jpg", 1)]
    [InlineData("nothing.webp", 1)]
    public void What_cannot_be_played_leaves_the_placeholder(string name, double share)
    {
        _server.Trouble = async (call, server) =>
        {
            Stream answer = call.Response.Body;
            using var whole = new MemoryStream();
            call.Response.Body = whole;
            await server(call);
            call.Response.ContentLength = null;
            await answer.WriteAsync(whole.ToArray().AsMemory(0, (int)(share * whole.Length)));
        };
        Assert.StartsWith("_player error: ", Assert.Throws<IOException>(() => Finish(Load(name))).Message);
        Assert.Equal((false, true, true), (_loader.RawImage.Enabled, _loader.PlaceholderBackground.Enabled, _loader.Loading.Active));
    }

    Task<VideoLoaderResult> Load(string name) => _loader.LoadVideo(new($"{_server.Address}/pictures/{name}"));

    static T Finish<T>(Task<T> work)
    {
        while (!work.IsCompleted)
            Loop.Frame(1 / 60.0);
        return work.GetAwaiter().GetResult();
    }
}
