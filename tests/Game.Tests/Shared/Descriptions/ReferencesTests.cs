using Mirevale.Data.Streaming;
using Newtonsoft.Json;

namespace Mirevale.Tests.Shared.Descriptions;

public class ReferencesTests
{
    class InMemoryLoader : Dictionary<string, string>, IReferenceLoader
    {
        public Task<string> LoadFile(string path) => Task.FromResult(this[path]);
    }

    [Fact]
    public async Task Packaged_references_can_be_read()
    {
        var references = new References(new ReferenceLoader_Resources("SharedResources"));
        await references.Load();

        Assert.True(references.PlayerStats.Get(PlayerStats.CreatedAt)!.ServerSide);
        Assert.Contains(references.Notifications, notification => notification.Id == "DailyReward");
        Assert.Equal(8, references.MapTags.Count);
        Assert.Null(references.MapTags.Get("Boring"));
    }

    [Fact]
    public async Task Later_files_replace_earlier_ones_with_the_same_name()
    {
        var references = new References(new InMemoryLoader
        {
            ["references.json"] = """{ "Files": [{ "Path": "player_stats.json" }, { "Path": "notifications.json" }, { "Path": "References/map_tags.json" }, { "Path": "map_tags.json", "LoadType": "File" }] }""",
            ["player_stats.json"] = "[]",
            ["notifications.json"] = "[]",
            ["References/map_tags.json"] = """[{ "Id": "Old" }]""",
            ["map_tags.json"] = """[{ "Id": "New" }]""",
        });
        await references.Load();

        Assert.Equal("New", Assert.Single(references.MapTags).Id);
    }

    [Theory]
    [InlineData("{}", typeof(JsonSerializationException))]
    [InlineData("""{ "Files": [{ "Path": "far.json", "LoadType": "URL" }] }""", typeof(NotImplementedException))]
    [InlineData("""{ "Files": [{ "Path": "lost.json" }] }""", typeof(KeyNotFoundException))]
    public async Task Invalid_references_abort_loading(string index, Type exceptionType) =>
        await Assert.ThrowsAsync(exceptionType, () => new References(new InMemoryLoader { ["references.json"] = index }).Load());
}
