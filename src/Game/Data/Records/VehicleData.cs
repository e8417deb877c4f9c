using Mirevale.Equipment.Vehicles;

namespace Mirevale.Data.Records;

public class VehicleData
{
    public VehicleType Type;

    /// <summary>How the player likes to ride it.</summary>
    public int PoseIndex;
}
