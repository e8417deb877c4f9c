using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Vehicles.Joints;

namespace Mirevale.Tests.Equipment.Vehicles;

public class VehicleValidationTests
{
    static readonly VehiclePose InvalidPose = new() { Limbs = [new() { LimbName = "spine0", JointsData = [new() { ConnectedBodyPath = "wing", JointData = new JointModel_Hinge() }] }] };

    public static TheoryData<string, Action<Vehicle>> InvalidVehicles => new()
    {
        { "Poses is empty", static car => car.Poses = [] },
        { "ControlScreenTemplate is empty", static car => car.ControlScreenTemplate = null },
        { "CamSize is 0", static car => car.CameraArgs = new() },
        { "'wing', which isn't a body", static car => car.Poses = [InvalidPose] },
    };

    [Theory]
    [MemberData(nameof(InvalidVehicles))]
    public void Vehicles_nobody_can_ride_are_reported(string error, Action<Vehicle> makeInvalid)
    {
        Loop.Begin();
        var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<Vehicle>();
        Assert.Empty(Validate(jeep));
        makeInvalid(jeep);
        Assert.Contains(error, Assert.Single(Validate(jeep)));
    }

    [Fact]
    public void Poses_must_contain_every_limb_and_no_others()
    {
        string[] limbs = [.. SUtils.limbsNames.Skip(1), "tail"];
        var pose = new VehiclePose { Limbs = [.. limbs.Select(static limb => new VehiclePose.LimbInfo { LimbName = limb })] };
        Assert.Equal(["Limbs is missing spine0.", "Limbs contains 'tail', which doesn't exist."], Validate(pose));
    }

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(-0.1f, 1)]
    public void Hulls_must_not_reach_the_ground(float hullBottom, int errorCount) =>
        Assert.Equal(errorCount, Validate(new CarFile { Hull = [new(0, hullBottom), new(1, 1), new(-1, 1)], Wheels = [new() { At = new(0, 0.3f), Radius = 0.3f }] }).Count());

    static IEnumerable<string> Validate(IValidatable asset) => asset.Validate();
}
