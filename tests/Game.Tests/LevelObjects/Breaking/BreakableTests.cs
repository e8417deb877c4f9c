using Mirevale.LevelObjects.Breaking;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Breaking;

public class BreakableTests
{
    [Theory]
    [InlineData(0, 100, false)]
    [InlineData(5, 4.9f, false)]
    [InlineData(5, 5, true)]
    public void Objects_break_when_the_damage_reaches_their_health(float health, float damage, bool isBroken)
    {
        Loop.Begin();
        SceneObject item = Scenes.Active.Add(new SceneObject("thing") { new Breakable { health = health } });
        item.Get<IDamagable>()!.TakeDamage(new BaseDamageArgs { damage = damage });
        Assert.Equal(isBroken, !item.Exists());
    }

    [Fact]
    public void Hay_softens_falls()
    {
        using Play play = Figures.OpenSandbox();
        float hard = MeasureFallDamage(), soft = MeasureFallDamage(onto: "Haystack");
        Assert.InRange(soft, 0, hard / 5);

        float MeasureFallDamage(string? onto = null)
        {
            SceneObject? bed = onto == null ? null : Assets.Get<Template>("Prefabs/LevelObjects/" + onto)!.Create();
            bed?.Position = new(-10, 0);
            SController figure = Figures.AddEnemy(-10, 8);
            play.Wait(1.4);
            float damage = 100 - figure.health;
            figure.Object.Destroy();
            bed?.Destroy();
            return damage;
        }
    }

    [Fact]
    public void A_cage_releases_its_contents_when_a_figure_hits_it()
    {
        using Play play = Figures.OpenSandbox();
        var cage = Assets.Get<Template>("Prefabs/LevelObjects/Cage")!.Create<BreakableCage>();
        cage.Object.Position = new(-10, 0);
        SceneObject[] balls = [.. cage.ObjectsToRelease];
        play.Wait(0.5);
        Assert.All(balls, ball => Assert.False(ball.Active));
        Figures.AddEnemy(-10, 3.5f);
        play.Wait(0.5);
        Assert.All(balls, ball => Assert.True(ball is { Active: true, Parent: null }));
        Assert.True(cage.Exists());
    }
}
