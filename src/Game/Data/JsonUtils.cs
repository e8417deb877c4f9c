using Mirevale.Economy.Store.Sections;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Progression.Statistics;

namespace Mirevale.Data;

/// <summary>The serializer of every text that the game writes and reads for itself.</summary>
public static class JsonUtils
{
    /// <summary>Made when first used; the save and the content may ask for it at the same moment.</summary>
    public static MyJsonSerializer Serializer { get; } = new(new SharedLoggerEngine(),
    [
        new JsonConverter_StoreSectionDescription(),
        new JsonConverterStoreSectionData(),
        new JsonConverterStat(),
        new JsonConverterJointModel(),
        new JsonConverter_Vector2(),
    ]);
}
