namespace Mirevale.Equipment.Vehicles;

public partial class Vehicle : IValidatable
{
    IEnumerable<string> IValidatable.Validate()
    {
        if (Poses.Count == 0)
            yield return "Poses is empty, so nobody can ride the vehicle.";
        if (ControlScreenTemplate == null)
            yield return "ControlScreenTemplate is empty, so players can't dismount.";
        if (CameraArgs.CamSize <= 0)
            yield return $"CameraArgs.CamSize is {CameraArgs.CamSize}, but must be greater than 0.";
        foreach ((int i, VehiclePose pose) in Poses.Index())
            foreach (VehiclePose.LimbInfo limb in pose.Limbs)
                foreach (VehicleJointData joint in limb.JointsData)
                    if (Object.FindChild(joint.ConnectedBodyPath)?.Get<Body>() == null)
                        yield return $"Poses[{i}] attaches {limb.LimbName} to '{joint.ConnectedBodyPath}', which isn't a body of this vehicle.";
    }
}
