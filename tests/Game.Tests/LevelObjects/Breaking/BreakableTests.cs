using Mirevale.LevelObjects.Breaking;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Breaking;

public class BreakableTests
{
    [Theory]
    [InlineData(0, 100, false)]
    [InlineData(5, 4.9f, false)]
    [InlineData(5, 5, true)]
    public void It_breaks_when_it_has_taken_what_it_bears(float health, float damage, bool isBroken)
    {
        Loop.Begin();
        SceneObject thing = Scenes.Active.Add(new SceneObject("thing") { new Breakable { health = health } });
        thing.Get<IDamagable>()!.TakeDamage(new BaseDamageArgs { damage = damage });
        Assert.Equal(isBroken, !thing.Exists());
    }

    [Fact]
    public void Hay_is_soft()
    {
        using Play play = Figures.Yard();
        float hard = Fall(), soft = Fall(onto: "Haystack");
        Assert.InRange(soft, 0, hard / 5);

        float Fall(string? onto = null)
        {
            SceneObject? bed = onto == null ? null : Assets.Get<Template>("Prefabs/LevelObjects/" + onto)!.Create();
            bed?.Position = new(-10, 0);
            SController figure = Figures.AddEnemy(-10, 8);
            play.Wait(1.4);
            float lost = 100 - figure.health;
            figure.Object.Destroy();
            bed?.Destroy();
            return lost;
        }
    }

    [Fact]
    public void A_cage_lets_go_of_what_it_holds_when_somebody_flies_into_it()
    {
        using Play play = Figures.Yard();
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
