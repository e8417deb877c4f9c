using Mirevale.Equipment.Weapons.Trails;

namespace Mirevale.Tests.Equipment.Weapons.Trails;

public class BulletTrailTests
{
    [Theory]
    [InlineData("Bullet", 10, 100, 1, 0.1)]
    [InlineData("Bullet", 10, 100, 0.05f, 2)]
    [InlineData("Rocket", 10, 100, 1, 0.1)]
    [InlineData("Bullet", 0, 100, 1, 0)]
    public void Trails_arrive_on_time_and_then_fade(string type, float distance, float speed, float timeScale, double realSeconds)
    {
        using Play play = Figures.OpenSandbox();
        Clock.SlowMotionScale = timeScale;
        double startTime = Clock.RealNow;
        BulletTrail trail = Shoot(type, new(0, 50), new(distance, 50), speed);
        play.Until(() => !trail.Object.Active);
        Assert.InRange(Clock.RealNow - startTime - realSeconds - trail.TrailRenderer.Lifetime / timeScale, 0, 0.06);
        Assert.InRange(Vector2.Distance(trail.Object.Position, new(distance, 50)), 0, type == "Rocket" ? 0.2f : 1e-3f);
        Assert.Same(trail, Shoot(type, default, Vector2.One, speed));
    }

    [Fact]
    public void Arrows_stick_to_their_target_and_move_with_it()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(14);
        play.Wait(0.5);
        SceneObject chest = enemy.physicsController.GetPhysicsLimb("spine1")!.Object;
        float health = enemy.health;
        BulletTrail missed = Shoot("Arrow", new(8, 60), new(13, 60), 900), inGround = Shoot("Arrow", new(8, 3), new(10, 0), 900), inChest = Shoot("Arrow", chest.Position - new Vector2(5, 0), chest.Position, 900);
        play.Wait(0.1);
        Clock.Pause(enemy);   // must not count towards the missed arrow's flight time
        play.Wait(3);
        Clock.Resume(enemy);
        Vector2 chestPosition = chest.ToLocal(inChest.Object.Position);
        enemy.Die();
        play.Wait(1.7);
        Assert.True(missed.Object.Active);
        play.Wait(0.4);
        Assert.False(missed.Object.Active);
        Assert.InRange(Vector2.Distance(new(10, 0), inGround.Object.Position), 0, 0.05f);
        Assert.InRange(Vector2.Distance(chestPosition, chest.ToLocal(inChest.Object.Position)), 0, 0.05f);
        Assert.True(health > enemy.health);
        enemy.Object.Destroy();
        play.Frames(2);
        Assert.False(inChest.Object.Active);
    }

    [Fact]
    public void Oldest_arrow_disappears_when_there_are_more_than_forty()
    {
        using Play play = Figures.OpenSandbox();
        List<BulletTrail> darts = [.. Enumerable.Range(0, 41).Select(static i => Shoot("Dart", new(i * 0.2f, 3), new(i * 0.2f, 0), 900))];
        play.Wait(0.2);
        Assert.Equal([0], Enumerable.Range(0, 41).Where(i => !darts[i].Object.Active));
    }

    static BulletTrail Shoot(string type, Vector2 from, Vector2 to, float speed)
    {
        var trail = Pool.Get<BulletTrail>("Templates/Pool/BulletTrails/" + type);
        trail.Init(from, to, speed);
        return trail;
    }
}
