using Mirevale.Data.Streaming;
using static Mirevale.Data.Streaming.StreamingAssetLoadOp.ResultType;

namespace Mirevale.Tests.Data.Streaming;

public class StreamingAssetsTests
{
    const string Bridge = "Maps/Bridge.json";

    [Fact]
    public void Files_are_only_copied_again_if_they_are_new_or_missing()
    {
        using var player = new TemporaryDataFolder();
        _ = new EngineLogger("");   // loads the log configuration before the content is replaced
        using var content = new ContentFolder { ["StreamingAssets/Maps/Bridge"] = "wood" };

        StreamingAssetsHelper helper = Start();
        Assert.Equal(Loaded, Load(helper, "wood"));
        Assert.Equal(AlreadyCached, Load(helper, "wood"));

        helper.SlowTick();
        helper = Start();
        Assert.Equal(AlreadyCached, Load(helper, "wood"));

        content["StreamingAssets/Maps/Bridge"] = "stone";
        helper = Start();
        Assert.Equal(Loaded, Load(helper, "stone"));

        File.Delete(Path.Combine(StreamingAssetsHelper.CachePath, Bridge));
        Assert.Equal(Loaded, Load(helper, "stone"));
    }

    [Fact]
    public void Saving_the_list_of_copies_is_retried_after_a_failure()
    {
        using var player = new TemporaryDataFolder();
        _ = new EngineLogger("");   // loads the log configuration before the content is replaced
        using var content = new ContentFolder { ["StreamingAssets/Maps/Bridge"] = "wood" };
        using var log = new EngineLogRecorder();
        StreamingAssetsHelper helper = Start();
        Load(helper, "wood");

        DirectoryInfo obstacle = Directory.CreateDirectory(StreamingAssetsDatabase.GetContentsPath(StreamingAssetsHelper.CachePath));
        helper.SlowTick();
        Loop.Frame(2);
        Assert.Single(log.Errors);

        obstacle.Delete();
        helper.SlowTick();
        Assert.Equal(AlreadyCached, Load(Start(), "wood"));
    }

    [Fact]
    public void The_build_lists_all_files()
    {
        using var player = new TemporaryDataFolder();
        _ = new EngineLogger("");   // loads the log configuration before the content is replaced
        using var content = new ContentFolder { ["StreamingAssets/Maps/Bridge"] = "wood" };
        File.WriteAllText(Path.Combine(StreamingAssetsHelper.StreamingPath, "Maps/Tower.zip"), "");
        using var log = new EngineLogRecorder();

        StreamingAssetsHelper.GenerateContentsFile(Assets.Root);
        File.Delete(Path.Combine(StreamingAssetsHelper.StreamingPath, "Maps/Tower.zip"));
        StreamingAssetsHelper helper = Start();

        Assert.Equal(["Maps/Bridge.json", "Maps/Tower.zip"], helper.StreamingDatabase.AllFiles.Select(file => file.Path));
        Assert.Equal("Maps/Tower.zip", Assert.Single(helper.StreamingDatabase.Maps).Path);
        Assert.Null(Wait(helper.LoadStreamingAssetWithCopyingToPersistent(helper.StreamingDatabase.Maps[0])));
        Assert.Contains("Failed to load file from streaming assets!", Assert.Single(log.Errors));
    }

    static StreamingAssetsHelper Start()
    {
        var helper = new StreamingAssetsHelper();
        Task start = helper.Init();
        while (!start.IsCompleted)
            Loop.Frame(1);
        return helper;
    }

    static StreamingAssetLoadOp.ResultType Load(StreamingAssetsHelper helper, string text)
    {
        StreamingAssetLoadOp loaded = Wait(helper.LoadStreamingAssetWithCopyingToPersistent(helper.StreamingDatabase.AllFiles.Find(file => file.Path == Bridge)!))!;
        Assert.Equal(text, System.Text.Encoding.UTF8.GetString(loaded.Data));
        return loaded.Result;
    }

    static T Wait<T>(Task<T> task)
    {
        while (!task.IsCompleted)
            Loop.Frame(1);
        return task.Result;
    }
}
