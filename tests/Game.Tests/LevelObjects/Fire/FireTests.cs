using Mirevale.LevelObjects.Fire;

namespace Mirevale.Tests.LevelObjects.Fire;

public class FireTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_figure_is_black_in_half_a_second_and_burns_for_two_more(int rate)
    {
        using Play play = Figures.Yard(rate);
        SController figure = Figures.AddEnemy(-10, 30);
        FireArea fire = Put<FireArea>("Fire", new(-10, 27));
        fire.Object.Scale = new(5, 5);
        play.Wait(0.45);
        Assert.All(figure.physicsController.physicsLimbs, limb => Assert.InRange(limb.burnDamage, 0.7f, 0.99f));
        play.Wait(0.1);
        Assert.All(figure.physicsController.physicsLimbs, limb => Assert.Equal(1, limb.burnDamage));

        fire.Object.Destroy();
        play.Wait(1.9);
        Assert.True(figure.Burns());
        play.Wait(0.2);
        Assert.False(figure.Burns());
    }

    [Fact]
    public void Whoever_walks_into_it_comes_out_of_it()
    {
        using Play play = Figures.Yard();
        SController player = Figures.AddPlayer(10, 1);
        Put<FireArea>("Fire", new(12, 0));
        player.movement.Walk();
        play.Until(() => player.GetCurrentRootT().Position.X > 13, within: 8);
        Assert.Equal(SCondition.alive, player.condition);
    }

    [Fact]
    public void A_barrel_goes_off_at_once_and_a_crate_falls_to_ashes_but_not_in_a_pause()
    {
        using Play play = Figures.Yard();
        Vector2 place = new(-10, 0);
        Put<FireArea>("Fire", place);
        SceneObject barrel = Put<Component>("ExplosiveBarrel", place + Vector2.UnitY).Object;
        play.Wait(0.1);
        Assert.False(barrel.Exists());

        var crate = Put<FlammableComponent>("Box", place + Vector2.UnitY);
        play.Wait(2);
        Assert.True(crate.isOnFire);
        Clock.Pause(crate);
        play.Wait(5);
        Assert.InRange(crate.Get<SimpleFlammable>()!.burntProgress, 0.45f, 0.5f);
        Clock.Resume(crate);
        play.Wait(1.9);
        Assert.True(crate.Exists());
        play.Wait(0.2);
        Assert.False(crate.Exists());
    }
}
