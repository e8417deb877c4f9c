using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Gameplay;

namespace Mirevale.Tests.Equipment.Weapons.Projectiles;

public class IceTests
{
    const float Height = 100;   // metres; well clear of the ground

    /// <summary>A second hit makes the ice last longer.</summary>
    [Theory]
    [InlineData(1, 1.5)]
    [InlineData(2, 3)]
    public void Frozen_figures_hang_in_mid_air_until_the_ice_is_gone(int hits, double seconds)
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(-10, Height);
        play.Wait(0.1);
        for (int i = 0; i < hits; i++)
        {
            ShootAt(enemy.GetCurrentRootT().Position);
            play.Wait(0.2);
        }
        Assert.True(enemy.isImmobilized);
        Vector2[] positions = GetLimbPositions(enemy);
        play.Wait(seconds - 0.2 * hits - 0.1);
        Assert.Equal(positions, GetLimbPositions(enemy));
        play.Wait(0.5);
        Assert.False(enemy.isImmobilized);
        Assert.True(enemy.GetCurrentRootT().Position.Y < Height - 0.2f);
    }

    /// <summary>The ice is removed by destroying it or by returning to the checkpoint.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Frozen_objects_are_released_when_the_ice_is_removed(bool isDestroyed)
    {
        using Play play = Figures.OpenSandbox();
        SceneObject crate = Assets.Get<Template>("DevTools/Figure/Crate")!.Create();
        crate.Position = new(-10, Height);
        ShootAt(crate.Position);
        play.Wait(0.3);
        Body body = crate.Get<Body>()!;
        Assert.True(body.Kinematic);
        if (isDestroyed)
            Scenes.First<IceTrap>()!.Object.Destroy();
        else
            EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        play.Frames(2);
        Assert.True(crate.Exists());
        Assert.False(body.Kinematic);
    }

    [Fact]
    public void Ice_balls_shatter_on_the_ground()
    {
        using Play play = Figures.OpenSandbox();
        SceneObject ground = Scenes.Active.Add(new SceneObject("ground", position: new(-10, Height), layer: "ground") { new Collider(Shape.Box(1, 1)) });
        IceBall ball = ShootAt(ground.Position);
        play.Wait(0.3);
        Assert.False(ball.Exists());
        Assert.Null(Scenes.First<IceTrap>());
    }

    static IceBall ShootAt(Vector2 target)
    {
        var ball = Assets.Get<Template>("Prefabs/Weapons/Projectiles/IceBall")!.Create<IceBall>();
        ball.Object.Position = target - new Vector2(2, 0);
        ball.Create(1.5f);
        return ball;
    }

    static Vector2[] GetLimbPositions(SController figure) => Array.ConvertAll(figure.physicsController.physicsLimbs, static limb => limb.t.Position);
}
