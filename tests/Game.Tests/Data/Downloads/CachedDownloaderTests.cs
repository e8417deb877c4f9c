using Microsoft.AspNetCore.Http;
using Mirevale.Data.Downloads;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Data.Downloads;

public class CachedDownloaderTests
{
    /// <param name="steps">Each step has the server's content, the maximum age of the copy and the expected result. "-" stands for nothing, "!" for a request to the server.</param>
    [Theory]
    [InlineData("one 0 one!", "two 86400 one", "two 0 two!", "- 86400 two", "- 0 two!")]
    [InlineData("- 0 -!", "one 86400 one!")]
    public void Files_are_downloaded_again_if_the_copy_is_too_old(params string[] steps) => RunSteps(steps, GetText);

    [Fact]
    public void Downloads_work_even_if_the_disk_is_full() => RunSteps(["one 86400 one!", "two 86400 two!"], GetText, isDiskFull: true);

    [Theory]
    [InlineData("words 0 -!", "- 0 -!")]
    [InlineData("picture 0 2x1!", "words 0 -!", "- 0 2x1!")]
    [InlineData("huge 0 -!", "- 0 -!")]
    public void Invalid_pictures_are_ignored(params string[] steps) => RunSteps(steps, static async (url, age) =>
        (await CachedDownloader.GetTextureAsync(url, age)).Value is { } picture ? $"{picture.Width}x{picture.Height}" : null);

    [Theory]
    [InlineData(29, 31, 0)]
    [InlineData(1, 2, 200 << 20)]
    public void Copies_are_deleted_after_a_month_or_if_the_cache_is_too_large(int recentDays, int oldDays, int bytes)
    {
        using var folder = new TemporaryDataFolder();
        string cache = Directory.CreateDirectory(Path.Combine(Files.Data, "Cache")).FullName;
        foreach (int days in new[] { oldDays, recentDays })
        {
            using (FileStream file = File.Create(Path.Combine(cache, $"{days}")))
                file.SetLength(bytes);
            File.SetLastAccessTimeUtc(Path.Combine(cache, $"{days}"), Clock.UtcNow.AddDays(-days));
        }
        Task deletion = CachedDownloader.DeleteUnused();
        while (!deletion.IsCompleted)
            Loop.Frame(1);
        Assert.Equal($"{recentDays}", Path.GetFileName(Assert.Single(Directory.GetFiles(cache))));
    }

    static async Task<string?> GetText(string url, int age) => (await CachedDownloader.GetTextAsync(url, age)).Value;

    static void RunSteps(string[] steps, Func<string, int, Task<string?>> download, bool isDiskFull = false)
    {
        using var folder = new TemporaryDataFolder();
        if (isDiskFull)
            File.WriteAllText(Path.Combine(Files.Data, "Cache"), "");   // prevents the cache folder from being created
        using var server = new TestServer();
        using var picture = new Texture(2, 1);
        byte[] png = picture.EncodePng();
        string content = "";
        server.Intercept = async (call, _) =>
        {
            if (content == "-")
                call.Response.StatusCode = 404;
            else if (content is "picture" or "huge")
            {
                await call.Response.Body.WriteAsync(png);
                for (int i = 0; content == "huge" && i < 50 && !call.RequestAborted.IsCancellationRequested; i++)
                    await call.Response.Body.WriteAsync(new byte[1 << 20]);
            }
            else
                await call.Response.WriteAsync(content);
        };
        foreach (string[] step in steps.Select(static step => step.Split(' ')))
        {
            content = step[0];
            server.RequestedPaths.Clear();
            Task<string?> result = download(server.Address + "/thing?a=b", int.Parse(step[1]));
            while (!result.IsCompleted)
                Loop.Frame(1);
            Assert.Equal(step[2], (result.Result ?? "-") + (server.RequestedPaths.Count == 1 ? "!" : ""));
        }
    }
}
