using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Vehicles.Joints;

namespace Mirevale.Tests.Equipment.Vehicles;

public class VehicleCheckTests
{
    static readonly VehiclePose OnNothing = new() { Limbs = [new() { LimbName = "spine0", JointsData = [new() { ConnectedBodyPath = "wing", JointData = new JointModel_Hinge() }] }] };

    public static TheoryData<string, Action<Vehicle>> Flaws => new()
    {
        { "Poses is empty", static car => car.Poses = [] },
        { "nobody can get off", static car => car.ControlScreenTemplate = null },
        { "CamSize is 0", static car => car.CameraArgs = new() },
        { "'wing', which is no body", static car => car.Poses = [OnNothing] },
    };

    [Theory]
    [MemberData(nameof(Flaws))]
    public void A_vehicle_that_nobody_can_ride_is_refused(string mistake, Action<Vehicle> spoil)
    {
        Loop.Begin();
        var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<Vehicle>();
        Assert.Empty(Mistakes(jeep));
        spoil(jeep);
        Assert.Contains(mistake, Assert.Single(Mistakes(jeep)));
    }

    [Fact]
    public void A_pose_has_each_limb_and_no_other()
    {
        string[] limbs = [.. SUtils.limbsNames.Skip(1), "tail"];
        var pose = new VehiclePose { Limbs = [.. limbs.Select(static limb => new VehiclePose.LimbInfo { LimbName = limb })] };
        Assert.Equal(["Limbs lacks spine0.", "Limbs names 'tail', which nobody has."], Mistakes(pose));
    }

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(-0.1f, 1)]
    public void A_car_stands_on_its_wheels(float bottom, int mistakes) =>
        Assert.Equal(mistakes, Mistakes(new CarFile { Hull = [new(0, bottom), new(1, 1), new(-1, 1)], Wheels = [new() { At = new(0, 0.3f), Radius = 0.3f }] }).Count());

    static IEnumerable<string> Mistakes(IValidatable thing) => thing.Validate();
}
