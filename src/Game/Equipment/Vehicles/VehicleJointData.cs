using Mirevale.Equipment.Vehicles.Joints;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Ties a limb to a part of the vehicle.</summary>
public class VehicleJointData
{
    /// <summary>From the vehicle's own object, as in "body/seat".</summary>
    public string ConnectedBodyPath = "";

    /// <summary>Its anchor is a point of the skeleton's limb.</summary>
    public JointModel JointData;
}
