using Mirevale.Data;
using Newtonsoft.Json;

namespace Mirevale.Tests.Core.Configuration;

public class PackagedConfigTests
{
    public static TheoryData<Type> Classes => [.. typeof(RemoteConfigBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(RemoteConfigBase)))];

    [Theory]
    [MemberData(nameof(Classes))]
    public void Every_configuration_has_a_file_without_unknown_names(Type config)
    {
        string path = $"RemoteConfigs/{config.Name.Replace("RemoteConfig", "")}";
        var strict = new JsonSerializerSettings(JsonUtils.Serializer.Settings) { MissingMemberHandling = MissingMemberHandling.Error };

        Assert.True(Assets.Has<TextAsset>(path), $"There is no content/{path}.json.");
        Assert.NotNull(JsonConvert.DeserializeObject(Assets.Get<TextAsset>(path)!.Text, config, strict));
    }
}
