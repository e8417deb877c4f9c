namespace Mirevale.Equipment.Vehicles;

/// <summary>How somebody sits on a vehicle, and what holds him there.</summary>
public class VehiclePose : DataAsset, IValidatable
{
    /// <summary>Of his hip, on the chassis.</summary>
    public Vector2 RootPosition;

    /// <summary>Degrees against the chassis.</summary>
    public float RootRotation;
    public SOrientation Orientation = SOrientation.right;

    /// <summary>Each of them once.</summary>
    public List<LimbInfo> Limbs = [];

    IEnumerable<string> IValidatable.Validate()
    {
        string[] named = [.. Limbs.Select(static limb => limb.LimbName)];
        return [.. SUtils.limbsNames.Except(named).Select(static limb => $"Limbs lacks {limb}."), .. named.Except(SUtils.limbsNames).Select(static limb => $"Limbs names '{limb}', which nobody has.")];
    }

    public class LimbInfo
    {
        public string LimbName = "";

        /// <summary>Degrees of the skeleton's limb on its parent.</summary>
        public float LocalRotation;
        public List<VehicleJointData> JointsData = [];
    }
}
