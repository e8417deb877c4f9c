using Mirevale.Economy.Store.Sections;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Progression.Statistics;

namespace Mirevale.Data;

/// <summary>Provides a JSON serialiser that can handle all of the game's types.</summary>
public static class JsonUtils
{
    public static MyJsonSerializer Serializer { get; } = new(new SharedLoggerEngine(),
    [
        new JsonConverter_StoreSectionDescription(),
        new JsonConverterStoreSectionData(),
        new JsonConverterStat(),
        new JsonConverterJointModel(),
        new JsonConverter_Vector2(),
    ]);
}
