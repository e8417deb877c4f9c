using Microsoft.AspNetCore.Http;
using Mirevale.Data.Downloads;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Data.Downloads;

public class CachedDownloaderTests
{
    /// <param name="steps">What the web holds, how old a copy may be, and what is got. "-" is nothing, and '!' marks what was asked for.</param>
    [Theory]
    [InlineData("one 0 one!", "two 86400 one", "two 0 two!", "- 86400 two", "- 0 two!")]
    [InlineData("- 0 -!", "one 86400 one!")]
    public void A_text_is_asked_for_when_its_copy_is_too_old(params string[] steps) => Follow(steps, Text);

    [Fact]
    public void What_the_disk_does_not_take_is_got_all_the_same() => Follow(["one 86400 one!", "two 86400 two!"], Text, isDiskFull: true);

    [Theory]
    [InlineData("words 0 -!", "- 0 -!")]
    [InlineData("picture 0 2x1!", "words 0 -!", "- 0 2x1!")]
    [InlineData("huge 0 -!", "- 0 -!")]
    public void A_picture_that_cannot_be_decoded_is_none(params string[] steps) => Follow(steps, static async (url, age) =>
        (await CachedDownloader.GetTextureAsync(url, age)).Value is { } picture ? $"{picture.Width}x{picture.Height}" : null);

    [Fact]
    public void A_copy_that_nobody_has_looked_at_for_a_month_makes_room()
    {
        using var folder = new PlayerFolder();
        string cache = Directory.CreateDirectory(Path.Combine(Files.Data, "Cache")).FullName;
        foreach (int days in new[] { 29, 31 })
        {
            File.WriteAllText(Path.Combine(cache, $"{days}"), "");
            File.SetLastAccessTimeUtc(Path.Combine(cache, $"{days}"), Clock.UtcNow.AddDays(-days));
        }
        Task dropped = CachedDownloader.DropUnused();
        while (!dropped.IsCompleted)
            Loop.Frame(1);
        Assert.Equal("29", Path.GetFileName(Assert.Single(Directory.GetFiles(cache))));
    }

    static async Task<string?> Text(string url, int age) => (await CachedDownloader.GetTextAsync(url, age)).Value;

    static void Follow(string[] steps, Func<string, int, Task<string?>> get, bool isDiskFull = false)
    {
        using var folder = new PlayerFolder();
        if (isDiskFull)
            File.WriteAllText(Path.Combine(Files.Data, "Cache"), "");   // where the folder would be
        using var server = new TestServer();
        using var picture = new Texture(2, 1);
        byte[] png = picture.EncodePng();
        string there = "";
        server.Trouble = async (call, _) =>
        {
            if (there == "-")
                call.Response.StatusCode = 404;
            else if (there is "picture" or "huge")
            {
                await call.Response.Body.WriteAsync(png);
                for (int i = 0; there == "huge" && i < 50 && !call.RequestAborted.IsCancellationRequested; i++)
                    await call.Response.Body.WriteAsync(new byte[1 << 20]);
            }
            else
                await call.Response.WriteAsync(there);
        };
        foreach (string[] step in steps.Select(static step => step.Split(' ')))
        {
            there = step[0];
            server.Calls.Clear();
            Task<string?> got = get(server.Address + "/thing?a=b", int.Parse(step[1]));
            while (!got.IsCompleted)
                Loop.Frame(1);
            Assert.Equal(step[2], (got.Result ?? "-") + (server.Calls.Count == 1 ? "!" : ""));
        }
    }
}
