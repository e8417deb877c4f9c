using Mirevale.Equipment.Vehicles;

namespace Mirevale.Data.Records;

public class VehicleData
{
    public VehicleType Type;
    public int PoseIndex;   // the player's preferred riding pose
}
