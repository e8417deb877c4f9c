using Mirevale.Equipment.Vehicles.Joints;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Connects a limb of the rider to a part of the vehicle.</summary>
public class VehicleJointData
{
    /// <summary>The path of the connected part, below the vehicle's own object, e.g. "body/seat".</summary>
    public string ConnectedBodyPath = "";

    /// <summary>The joint's settings. The anchor is in the local space of the skeleton's limb.</summary>
    public JointModel JointData;
}
