using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Tests.Equipment.Vehicles.Cars;

public class CarEffectsTests
{
    [Fact]
    public void Engine_runs_with_a_driver_and_sharp_turns_make_the_tyres_smoke()
    {
        using Play play = Figures.OpenSandbox();
        var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<CarVehicle>();
        jeep.Object.Position = new(0, 0.1f);
        play.Wait(0.5);
        Assert.True(jeep.EngineSound!.Source.Mute);
        Assert.Empty(GetSmoke(jeep.Exhausts));

        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        jeep.MountStick(FigureSandbox.Figure, pose: null);
        jeep.SetGas(true);
        play.Wait(1);
        Assert.False(jeep.EngineSound.Source.Mute);
        Assert.InRange(jeep.EngineSound.Source.Pitch, 1.5f, 1.8f);
        Assert.NotEmpty(GetSmoke(jeep.Exhausts));

        TurnRoundAt(8);
        Assert.Empty(GetSmoke(jeep.WheelSmoke));
        TurnRoundAt(12);
        Assert.NotEmpty(GetSmoke(jeep.WheelSmoke));

        void TurnRoundAt(float speed)
        {
            jeep.SetGas(true);
            play.Wait(0.1);
            foreach (Body part in jeep.Wheels.Select(static wheel => wheel.Rb).Append(jeep.MainRb))
                part.Velocity = new(speed, part.Velocity.Y);
            jeep.SetGas(false);
            jeep.SetBraking(true);
            play.Wait(0.1);
        }
    }

    static IEnumerable<Particle> GetSmoke(List<Particles> sources) => sources.SelectMany(static source => source.LiveParticles.ToArray());
}
