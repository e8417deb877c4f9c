using ResultType = Tolvar.Shared.YouTubeHelper.YouTubeVerify.ResultType;

namespace Mirevale.Tests.Shared.Texts;

public class VideoLinkTests
{
    [Theory]
    [InlineData("https://www.youtube.com/watch?v=aB3_-678901&t=5", "aB3_-678901")]
    [InlineData("see HTTPS://YOUTU.BE/aB3_-678901", "aB3_-678901")]
    [InlineData("youtube.com/shorts/aB3_-678901", "aB3_-678901")]
    [InlineData("https://www.youtube.com/watch?v=aB3_-67890", null)]
    [InlineData(" ", null)]
    [InlineData(null, null)]
    public void YouTube_links_contain_a_video_id(string? url, string? expected)
    {
        Assert.Equal(expected != null, YouTubeHelper.TryExtractVideoId(url, out string? id));
        Assert.Equal(expected, id);
    }

    [Theory]
    [InlineData("""{ "title": "My MIREVALE map" }""", ResultType.Success, "My MIREVALE map")]
    [InlineData("""{ "title": "My cat" }""", ResultType.GameNameMissing, "My cat")]
    [InlineData("""{ "author": "me" }""", ResultType.UnknownError, null)]
    [InlineData("Not found", ResultType.UnknownError, null)]
    public void Linked_videos_must_mention_the_game(string meta, ResultType expected, string? title)
    {
        YouTubeHelper.YouTubeVerify result = YouTubeHelper.VerifyVideo(meta);

        Assert.Equal((expected, title), (result.Type, result.Title));
    }

    [Theory]
    [InlineData("https://www.tiktok.com/@an.na-1/video/123?lang=en", "https://www.tiktok.com/@an.na-1/video/123")]
    [InlineData("http://tiktok.com/t/ZT8abc/more", "http://tiktok.com/t/ZT8abc")]
    [InlineData("https://m.tiktok.com/v/123.html", "https://m.tiktok.com/v/123.html")]
    [InlineData("https://vm.tiktok.com/ZM8abc#x", "https://vm.tiktok.com/ZM8abc")]
    [InlineData("https://www.tiktok.com/@anna", null)]
    [InlineData("https://www.tiktok.com/@anna/video/123x", null)]
    [InlineData("https://vm.tiktok.com/ZM8abc\n", null)]
    [InlineData("see https://vm.tiktok.com/ZM8abc", null)]
    [InlineData(null, null)]
    public void TikTok_links_contain_a_video_address(string? url, string? expected)
    {
        Assert.Equal(expected != null, TikTokHelper.TryExtractVideoUrl(url, out string? video));
        Assert.Equal(expected, video);
    }
}
