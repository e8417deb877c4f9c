using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Gameplay;

namespace Mirevale.Tests.Equipment.Weapons.Projectiles;

public class IceTests
{
    const float High = 100;

    /// <summary>A second ball makes it last longer.</summary>
    [Theory]
    [InlineData(1, 1.5)]
    [InlineData(2, 3)]
    public void Who_is_hit_hangs_in_the_air_until_the_ice_is_gone(int balls, double seconds)
    {
        using Play play = Figures.Yard();
        SController enemy = Figures.AddEnemy(-10, High);
        play.Wait(0.1);
        for (int i = 0; i < balls; i++)
        {
            Shoot(enemy.GetCurrentRootT().Position);
            play.Wait(0.2);
        }
        Assert.True(enemy.isHeld);
        Vector2[] places = Places(enemy);
        play.Wait(seconds - 0.2 * balls - 0.1);
        Assert.Equal(places, Places(enemy));
        play.Wait(0.5);
        Assert.False(enemy.isHeld);
        Assert.True(enemy.GetCurrentRootT().Position.Y < High - 0.2f);
    }

    /// <summary>Whoever takes the block away, and however the player goes back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_in_the_ice_outlives_it(bool isTakenAway)
    {
        using Play play = Figures.Yard();
        SceneObject crate = Assets.Get<Template>("DevTools/Figure/Crate")!.Create();
        crate.Position = new(-10, High);
        Shoot(crate.Position);
        play.Wait(0.3);
        Body body = crate.Get<Body>()!;
        Assert.True(body.Kinematic);
        if (isTakenAway)
            Scenes.First<IceTrap>()!.Object.Destroy();
        else
            EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        play.Frames(2);
        Assert.True(crate.Exists());
        Assert.False(body.Kinematic);
    }

    [Fact]
    public void Ground_only_shatters_the_ball()
    {
        using Play play = Figures.Yard();
        SceneObject ground = Scenes.Active.Add(new SceneObject("ground", at: new(-10, High), layer: "ground") { new Collider(Shape.Box(1, 1)) });
        IceBall ball = Shoot(ground.Position);
        play.Wait(0.3);
        Assert.False(ball.Exists());
        Assert.Null(Scenes.First<IceTrap>());
    }

    static IceBall Shoot(Vector2 at)
    {
        var ball = Assets.Get<Template>("Prefabs/Weapons/Projectiles/IceBall")!.Create<IceBall>();
        ball.Object.Position = at - new Vector2(2, 0);
        ball.Create(1.5f);
        return ball;
    }

    static Vector2[] Places(SController figure) => Array.ConvertAll(figure.physicsController.physicsLimbs, static limb => limb.t.Position);
}
