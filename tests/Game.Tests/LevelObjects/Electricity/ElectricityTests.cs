using Mirevale.LevelObjects.Electricity;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Electricity;

public class ElectricityTests
{
    [Theory]
    [InlineData(30, 1)]
    [InlineData(144, 1)]
    [InlineData(60, 0.05f)]
    public void A_charged_plate_gives_off_shocks_in_pulses(int frameRate, float timeScale)
    {
        using Play play = Figures.OpenSandbox(frameRate);
        var plate = Assets.Get<Template>("Prefabs/LevelObjects/MetalPlate")!.Create<Conductive>();
        plate.Object.Position = new(-10, 0);
        var victim = new Victim();
        Scenes.Active.Add(new SceneObject("victim", position: new(-10, 0.7f)) { victim, new Collider(Shape.Box(1, 1)), new Body() });
        play.Wait(0.5);

        Clock.BaseScale = timeScale;
        double start = Clock.Now;
        plate.TakeDamage(new ElectricityDamageArgs { damage = 10, stunTime = 0.3f });
        play.Wait(1.2 / timeScale);
        Assert.Equal([(4, 0.5f), (4, 0)], victim.Shocks.Select(static shock => (shock.Damage, shock.Stun)));
        Assert.InRange(victim.Shocks[0].At - start, 0, 0.05);
        Assert.InRange(victim.Shocks[1].At - start, 0.5, 0.55);
        Assert.False(plate.lightningParticles.Object.Active);
    }

    [Fact]
    public void Each_conductor_in_a_loop_is_charged_only_once()
    {
        Loop.Begin();
        Conductive first = Wire(), second = Wire(first), third = Wire(second, first, first);
        second.TakeDamage(new ElectricityDamageArgs { damage = 10 });
        Assert.All([first, second, third], conductive => Assert.Equal(10, conductive.accumulatedCharge));
    }

    [Fact]
    public void Sparks_charge_the_metal_they_touch()
    {
        using Play play = Figures.OpenSandbox();
        var plate = Assets.Get<Template>("Prefabs/LevelObjects/MetalPlate")!.Create<Conductive>();
        SceneObject pole = Assets.Get<Template>("Prefabs/LevelObjects/ElectricPole")!.Create();
        plate.Object.Position = pole.Position = new(-10, 0);
        play.Until(() => plate.accumulatedCharge > 0, within: 1);
    }

    static Conductive Wire(params Conductive[] connected)
    {
        var conductive = new Conductive { connectedConductives = [.. connected.Select(static other => other.Object)], lightningParticles = new() };
        Scenes.Active.Add(new SceneObject("wire") { conductive, new SceneObject("lightning") { conductive.lightningParticles } });
        return conductive;
    }

    sealed class Victim : Component, IDamagable
    {
        public readonly List<(double At, float Damage, float? Stun)> Shocks = [];

        public void TakeDamage(DamageArgs args) => Shocks.Add((Clock.PhysicsNow, args.damage, ((ElectricityDamageArgs)args).stunTime));
    }
}
