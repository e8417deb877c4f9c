using Mirevale.LevelObjects.Fire;

namespace Mirevale.Tests.LevelObjects.Fire;

public class FireTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_figure_is_charred_after_half_a_second_and_burns_for_two_more(int frameRate)
    {
        using Play play = Figures.OpenSandbox(frameRate);
        SController figure = Figures.AddEnemy(-10, 30);
        FireArea fire = Spawn<FireArea>("Fire", new(-10, 27));
        fire.Object.Scale = new(5, 5);
        play.Wait(0.45);
        Assert.All(figure.physicsController.physicsLimbs, limb => Assert.InRange(limb.burnDamage, 0.7f, 0.99f));
        play.Wait(0.1);
        Assert.All(figure.physicsController.physicsLimbs, limb => Assert.Equal(1, limb.burnDamage));

        fire.Object.Destroy();
        play.Wait(1.9);
        Assert.True(figure.IsBurning());
        play.Wait(0.2);
        Assert.False(figure.IsBurning());
    }

    [Fact]
    public void Players_survive_walking_through_a_fire()
    {
        using Play play = Figures.OpenSandbox();
        SController player = Figures.AddPlayer(10, 1);
        Spawn<FireArea>("Fire", new(12, 0));
        player.movement.Walk();
        play.Until(() => player.GetCurrentRootT().Position.X > 13, within: 8);
        Assert.Equal(SCondition.alive, player.condition);
    }

    [Fact]
    public void Barrels_explode_immediately_and_crates_burn_down_except_during_pauses()
    {
        using Play play = Figures.OpenSandbox();
        Vector2 position = new(-10, 0);
        Spawn<FireArea>("Fire", position);
        SceneObject barrel = Spawn<Component>("ExplosiveBarrel", position + Vector2.UnitY).Object;
        play.Wait(0.1);
        Assert.False(barrel.Exists());

        var crate = Spawn<FlammableComponent>("Box", position + Vector2.UnitY);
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
