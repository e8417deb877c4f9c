namespace Mirevale.Equipment.Vehicles;

/// <summary>How a figure sits on a vehicle, and which joints hold it there.</summary>
public class VehiclePose : DataAsset, IValidatable
{
    /// <summary>The position of the hip, in the chassis's local space.</summary>
    public Vector2 RootPosition;
    public float RootRotation;   // degrees, relative to the chassis
    public SOrientation Orientation = SOrientation.right;

    /// <summary>Must contain every limb exactly once.</summary>
    public List<LimbInfo> Limbs = [];

    IEnumerable<string> IValidatable.Validate()
    {
        string[] limbNames = [.. Limbs.Select(static limb => limb.LimbName)];
        return [.. SUtils.limbsNames.Except(limbNames).Select(static limb => $"Limbs is missing {limb}."), .. limbNames.Except(SUtils.limbsNames).Select(static limb => $"Limbs contains '{limb}', which doesn't exist.")];
    }

    public class LimbInfo
    {
        public string LimbName = "";
        public float LocalRotation;   // degrees, relative to the parent limb of the skeleton
        public List<VehicleJointData> JointsData = [];
    }
}
