using Mirevale.Stick.Core;

namespace Mirevale.Equipment.Vehicles;

/// <summary>How somebody sits on a vehicle, and what holds him there.</summary>
public class VehiclePose : DataAsset
{
    /// <summary>Of his hip, on the chassis.</summary>
    public Vector2 RootPosition;

    /// <summary>Degrees against the chassis.</summary>
    public float RootRotation;
    public SOrientation Orientation = SOrientation.right;

    /// <summary>Each of them once.</summary>
    public List<LimbInfo> Limbs = [];

    public class LimbInfo
    {
        public string LimbName = "";

        /// <summary>Degrees of the skeleton's limb on its parent.</summary>
        public float LocalRotation;
        public List<VehicleJointData> JointsData = [];
    }
}
