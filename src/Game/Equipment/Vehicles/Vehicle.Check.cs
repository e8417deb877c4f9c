namespace Mirevale.Equipment.Vehicles;

public partial class Vehicle : IValidatable
{
    IEnumerable<string> IValidatable.Validate()
    {
        if (Poses.Count == 0)
            yield return "Poses is empty: nobody can ride it.";
        if (ControlScreenTemplate == null)
            yield return "ControlScreenTemplate is empty: nobody can get off.";
        if (CameraArgs.CamSize <= 0)
            yield return $"CameraArgs.CamSize is {CameraArgs.CamSize}: nobody sees where he goes.";
        foreach ((int i, VehiclePose pose) in Poses.Index())
            foreach (VehiclePose.LimbInfo limb in pose.Limbs)
                foreach (VehicleJointData joint in limb.JointsData)
                    if (Object.FindChild(joint.ConnectedBodyPath)?.Get<Body>() == null)
                        yield return $"Poses[{i}] ties {limb.LimbName} to '{joint.ConnectedBodyPath}', which is no body of it.";
    }
}
