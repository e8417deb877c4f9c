using Mirevale.Data;
using Mirevale.Tests.Online;
using Mirevale.Ui.Media.Loading;

namespace Mirevale.Tests.Ui.Media.Loading;

public class ImageLoaderTests
{
    [Fact]
    public void Only_the_latest_picture_is_shown_and_damaged_copies_are_replaced()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer();
        server.Intercept = static async (call, _) =>
        {
            bool isLate = call.Request.Path == "/late.png";
            if (isLate)
                await Task.Delay(TimeSpan.FromSeconds(0.3), TimeProvider.System);
            using var picture = new Texture(isLate ? 1 : 2, 1);
            await call.Response.Body.WriteAsync(picture.EncodePng());
        };
        var loader = new ImageLoader { TargetImage = new(), LoadingIndicator = new("spinner") };
        Scenes.Active.Add(new SceneObject("loader") { loader, loader.TargetImage, loader.LoadingIndicator });

        Assert.False(loader.TargetImage.Enabled);   // an image without a sprite would be a white rectangle
        Assert.Equal([false, true], WaitForAll(Load("late"), Load("early")));
        Assert.True(loader.TargetImage.Enabled);
        Assert.Equal(2, loader.TargetImage.Sprite!.Texture.Width);
        Assert.False(loader.LoadingIndicator.Active);

        foreach (string copy in Directory.GetFiles(Path.Combine(Files.Data, "Cache"), "*.tex"))
            File.WriteAllText(copy, "broken");
        for (int i = 0; i < 2; i++)
            Assert.Equal([true], WaitForAll(Load("early")));
        Assert.Equal(2, server.RequestedPaths.Count(static path => path == "early.png"));

        Task<LoadImageResult> Load(string name) => loader.Load(new(ImageData.FromURL($"{server.Address}/{name}.png")));
    }

    /// <summary>A server could show private pictures, fill the memory from /dev/zero or, on Windows, make the game sign in to a network drive.</summary>
    [Fact]
    public void Servers_and_maps_cannot_open_files_on_this_computer()
    {
        using var folder = new TemporaryDataFolder();
        using var picture = new Texture(2, 1);
        string file = Path.Combine(Files.Data, "private.png");
        File.WriteAllBytes(file, picture.EncodePng());
        ImageData image = ImageData.FromFile(file), received = JsonUtils.Serializer.Deserialize<ImageData>(JsonUtils.Serializer.Serialize(image))!;
        var loader = new ImageLoader { TargetImage = new(), LoadingIndicator = new("spinner") };
        Scenes.Active.Add(new SceneObject("loader") { loader, loader.TargetImage, loader.LoadingIndicator });
        Assert.Equal([true], WaitForAll(loader.Load(new(image))));
        Assert.Equal([false], WaitForAll(loader.Load(new(received))));
    }

    /// <summary>Returns whether each picture was loaded.</summary>
    static IEnumerable<bool> WaitForAll(params Task<LoadImageResult>[] tasks)
    {
        while (!Array.TrueForAll(tasks, static task => task.IsCompleted))
            Loop.Frame(1);
        return tasks.Select(static task => task.Result.Success);
    }
}
