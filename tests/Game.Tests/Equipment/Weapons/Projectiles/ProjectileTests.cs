using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.LevelObjects.Explosives;
using Mirevale.LevelObjects.Props.Objects;
using Mirevale.Tests.LevelObjects.Explosives;

namespace Mirevale.Tests.Equipment.Weapons.Projectiles;

public class ProjectileTests
{
    const float Height = 100;   // metres; well clear of the ground

    /// <summary>Explosives close to the grenade are only thrown clear.</summary>
    [Fact]
    public void Grenades_set_off_explosives_that_are_far_enough_away()
    {
        using Play play = Figures.OpenSandbox();
        Explosive near = ExplosiveTests.SpawnExplosive("ExplosiveBarrel", new(1, Height)), far = ExplosiveTests.SpawnExplosive("ExplosiveBarrel", new(-3, Height));
        foreach (Explosive barrel in new[] { near, far })
            (barrel.Get<Body>()!.Kinematic, barrel.explosionChainRadius) = (true, 0);
        var grenade = Throw<LauncherProjectile_Grenade>("Grenade", new(0, Height), default);
        grenade.Rigidbody.Kinematic = true;
        (grenade.ExplosionRange, grenade.ExplosionChainThreshold) = (4, 0.5f);
        play.WaitGame(grenade.ExplosionDelay - 0.05);
        Assert.True(far.Exists());
        play.WaitGame(0.1);
        Assert.False(grenade.Object.Active);
        Assert.False(far.Exists());
        Assert.True(near.Exists());
    }

    [Fact]
    public void Flares_burn_everyone_but_their_shooter()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(-10), friend = Figures.AddEnemy(-11);
        var flare = Throw<LauncherProjectile_Flare>("Flare", new(-10.5f, 0.2f), default, friend);
        play.WaitGame(1);
        Assert.True(enemy.IsBurning());
        Assert.False(friend.IsBurning());
        play.WaitGame(flare.Duration);
        Assert.False(flare.FireArea.Object.ActiveInScene);
        Assert.True(flare.Object.Active);
    }

    [Fact]
    public void Snowballs_stick_to_anything_but_snow()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(14);
        SceneObject chest = enemy.physicsController.GetRootT(), roof = Scenes.Active.Add(new SceneObject("roof", position: new(0, Height), layer: "ground") { new Collider(Shape.Box(2, 1)) });
        LauncherProjectile_Snowball onRoof = Throw<LauncherProjectile_Snowball>("Snowball", new(0, Height + 1.5f), default), onChest = Throw<LauncherProjectile_Snowball>("Snowball", chest.Position - new Vector2(3, 0), new(18, 0));
        play.WaitGame(0.5);
        Vector2 roofPosition = onRoof.Object.Position, chestPosition = chest.ToLocal(onChest.Object.Position);
        enemy.physicsController.AddVelocityToAllLimbs(new(0, 8));
        Throw<LauncherProjectile>("Snowball", new(0, Height + 2), default);
        play.WaitGame(1);
        Assert.Equal(roofPosition, onRoof.Object.Position);
        Assert.InRange(Vector2.Distance(chestPosition, chest.ToLocal(onChest.Object.Position)), 0, 0.1f);
        Assert.Equal(enemy.maxHealth - onChest.ColdDamage, enemy.health, 10f);

        roof.Get<Collider>()!.Enabled = false;   // like a door opening
        play.Frames(1);
        Assert.False(onRoof.Object.ActiveInScene);
    }

    [Fact]
    public void Enemies_killed_by_snowballs_become_snowmen()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(14), friend = Figures.AddEnemy(24);
        enemy.health = 2 * Throw<LauncherProjectile_Snowball>("Snowball", new(12, 1), new(18, 0)).ColdDamage;
        friend.health = Throw<LauncherProjectile_Snowball>("Snowball", new(22, 1), new(18, 0), thrower: enemy).ColdDamage;
        play.WaitGame(0.5);
        Assert.True(enemy.Exists() && friend.Exists());
        Throw<LauncherProjectile>("Snowball", new(12, 1), new(18, 0));
        play.WaitGame(0.5);
        Assert.False(enemy.Exists());
        Assert.InRange(Scenes.First<Meltable>()!.Object.Position.X, 13, 15);
    }

    /// <summary>The snowballs come from above, so the figure is squeezed between them and the ground.</summary>
    [Fact]
    public void Ten_snowballs_do_not_tear_a_figure_apart()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(14);
        enemy.life.isInvulnerable = true;   // otherwise, it would turn into a snowman
        play.WaitGame(0.5);
        Vector2 head = enemy.physicsController.GetPhysicsLimb("head")!.t.Position, direction = Geometry.Direction(-60);
        for (int i = 0; i < 10; i++)
            Throw<LauncherProjectile>("Snowball", head - direction * (2 + 0.2f * i), direction * 18);
        float gap = 0, speed = 0;
        for (int i = 0; i < 60; i++)
        {
            play.Frames(1);
            gap = Math.Max(gap, enemy.physicsController.GetGap());
            speed = Math.Max(speed, enemy.physicsController.GetMeanVelocity().Length());
        }
        Assert.InRange(gap, 0, 0.1f);
        Assert.InRange(speed, 4, 12);
    }

    [Theory]
    [InlineData("Snowball")]
    [InlineData("Flare")]
    public void Projectiles_that_hit_nothing_disappear_after_ten_seconds(string name)
    {
        using Play play = Figures.OpenSandbox();
        LauncherProjectile lost = Throw<LauncherProjectile>(name, new(500, 0), new(10, 10));
        play.WaitGame(9.8);
        Assert.True(lost.Object.Active);
        play.WaitGame(0.4);
        Assert.False(lost.Object.Active);
    }

    /// <summary>Rockets must not skip a wall, even at low frame rates or high speeds.</summary>
    [Theory]
    [InlineData(10, 14)]
    [InlineData(60, 150)]
    public void Rockets_hit_even_thin_walls(int rate, float speed)
    {
        using Play play = Figures.OpenSandbox(rate);
        Scenes.Active.Add(new SceneObject("wall", position: new(10, Height), layer: "ground") { new Collider(Shape.Box(0.05f, 40)) });
        var rocket = Assets.Get<Template>("Prefabs/Weapons/Projectiles/Rocket")!.Create<BazookaBullet>();
        (rocket.Object.Position, rocket.collisionMask, rocket.currentLinearSpeed) = (new(0, Height), Layers.CreateSet("ground"), speed);
        while (rocket.Exists())
        {
            Assert.InRange(rocket.Object.Position.X, 0, 10);
            play.Frames(1);
        }
    }

    static T Throw<T>(string name, Vector2 from, Vector2 velocity, SController? thrower = null) where T : LauncherProjectile
    {
        var projectile = Pool.Get<T>("Prefabs/Weapons/Projectiles/" + name);
        projectile.Object.Position = from;
        projectile.SetThrower((thrower ?? FigureSandbox.Figure).physicsController);
        projectile.SetVelocity(velocity);
        return projectile;
    }
}
