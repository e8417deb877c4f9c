using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Vehicles.Joints;

public class JsonConverterJointModel() : JsonConverterByKind<JointModel, JointType>("JointType", "JointModel")
{
    protected override JointModel? Read(JointType kind, JObject json, JsonSerializer serializer) => kind switch
    {
        JointType.Hinge => serializer.InstantiateAndPopulateFromJson<JointModel_Hinge>(json),
        JointType.Spring => serializer.InstantiateAndPopulateFromJson<JointModel_Spring>(json),
        _ => null,
    };
}
