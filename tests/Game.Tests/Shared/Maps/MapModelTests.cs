using Mirevale.Data;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Shared.Maps;

public class MapModelTests
{
    public static readonly TheoryData<MapSearchArgs, bool> Searches = new()
    {
        { new MapSearchArgs { Tags = ["a", "b"] }, true },
        { new MapSearchArgs { Tags = ["b", "a"] }, false },
        { new MapSearchArgs { Tags = ["a", "b"], CreatorId = 0 }, false },
        { new MapSearchArgs { Tags = ["a", "b"], SearchString = "cave" }, false },
        { new MapSearchArgs { Tags = ["a", "b"], SearchPeriod = SearchPeriod.Today }, false },
    };

    [Theory]
    [MemberData(nameof(Searches))]
    public void Equal_searches_have_the_same_hash_code(MapSearchArgs search, bool equal)
    {
        var other = new MapSearchArgs { Tags = ["a", "b"] };

        Assert.Equal(equal, search.Equals(other));
        Assert.True(!equal || search.GetHashCode() == other.GetHashCode());
    }

    [Fact]
    public void Map_metadata_keeps_its_stored_format()
    {
        var meta = new MetaModel { PreviewImage = ImageData.FromBytes([1, 2]), Name = "2024-05-01T12:00:00" };

        JObject json = JObject.Parse(JsonUtils.Serializer.Serialize(meta));
        MetaModel restored = JsonUtils.Serializer.ToObject<MetaModel>(json)!;

        Assert.False(json.ContainsKey("Screenshots"));
        Assert.Equal(meta.FileId.ToString(), (string?)json["FileId"]);
        Assert.Equal("""{"Type":"Bytes","Path":"None","_data":"AQI="}""", json["PreviewImage"]!.ToString(Newtonsoft.Json.Formatting.None));
        Assert.Equal(meta.FileId, restored.FileId);
        Assert.Equal([1, 2], restored.PreviewImage!.Data);
        Assert.NotEqual(meta.FileId, new MetaModel().FileId);
    }

    [Fact]
    public void Binary_data_copies_its_bytes()
    {
        byte[] source = [1, 2];
        var data = new BinaryData();
        int changes = 0;
        data.OnDataChanged += () => changes++;

        data.SetDataWithCopying(source);
        ImageData image = ImageData.FromBytes(source);
        source[0] = 9;

        Assert.Equal([1, 2], data.Data);
        Assert.Equal([1, 2], image.Data);
        Assert.Equal(1, changes);
    }
}
