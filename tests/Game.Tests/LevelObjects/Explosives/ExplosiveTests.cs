using Mirevale.Core.Modes;
using Mirevale.DevTools.Hazards;
using Mirevale.DevTools.Sandbox;
using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Explosives;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Explosives;

public class ExplosiveTests
{
    const float High = 100;

    [Fact]
    public async Task Everything_throws_and_hurts_as_it_is_meant_to()
    {
        using Play play = Figures.Yard();
        Task<ReportRow[]> rows = ExplosiveBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 300);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    [Fact]
    public void No_crowd_of_splinters_hides_a_barrel()
    {
        using Play play = Figures.Yard();
        for (int i = 0; i < 600; i++)
            Scenes.Active.Add(new SceneObject("splinter", at: new(i % 30 / 10f, High + i / 30 / 10f)) { new Collider(Shape.Circle(0.02f)) });
        Explosive first = Put("ExplosiveBarrel", new(0, High)), next = Put("ExplosiveBarrel", new(2, High));
        play.Frames(2);
        first.Detonate();
        play.Wait(1);
        Assert.False(next.Exists());
    }

    /// <summary>One barrel after the other, whatever the game's speed; but a pause is a pause.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0.05f)]
    public void A_chain_goes_on_in_real_time(float speed)
    {
        using Play play = Figures.Yard();
        List<Explosive> row = [.. Enumerable.Range(0, 4).Select(i => Put("ExplosiveBarrel", new(-18 + 2 * i, 0.6f)))];
        play.Wait(0.2);
        Clock.BaseScale = speed;
        row[0].Detonate();
        Assert.Equal(3, Left(after: 0.17));
        Assert.Equal(2, Left(after: 0.1));
        Clock.Pause(row[3]);
        Assert.Equal(2, Left(after: 5));
        Clock.Resume(row[3]);
        Assert.Equal(2, Left(after: 0.1));
        Assert.Equal(1, Left(after: 0.1));
        Assert.Equal(1, Left(after: 0.1));
        Assert.Equal(0, Left(after: 0.1));

        int Left(double after)
        {
            play.Wait(after);
            return row.Count(barrel => barrel.Exists());
        }
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(3, 2.5)]
    [InlineData(6, 0)]
    public void It_hurts_less_further_away(float distance, float damage)
    {
        using Play play = Figures.Yard();
        Explosive barrel = Put("ExplosiveBarrel", new(0, High));
        var victim = new Victim();
        Scenes.Active.Add(new SceneObject("victim", at: new(distance, High)) { victim, new Collider(Shape.Circle(0.5f)) });
        barrel.Detonate();
        barrel.Detonate();
        Assert.Equal(damage, victim.Damage, 0.01f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(5, 1)]
    public void It_goes_off_when_somebody_falls_on_it(float height, int blasts)
    {
        using Play play = Figures.Yard();
        Explosive barrel = Put("ExplosiveBarrel", new(-8, 0.6f));
        play.Wait(0.2);
        FigureSandbox.Figure.Object.Position = new(-8, 1.2f + height + FigureSandbox.HipHeight);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        play.Wait(2);
        Assert.Equal(blasts == 0, barrel.Exists());
    }

    [Fact]
    public void A_mine_waits_for_limbs()
    {
        using Play play = Figures.Yard();
        Explosive mine = Put("ClaymoreMine", new(-8, 0));
        SceneObject crate = Assets.Get<Template>("DevTools/Figure/Crate")!.Create();
        crate.Position = new(-8, 2);
        play.Wait(1);
        Assert.True(mine.Exists());
        crate.Destroy();
        FigureSandbox.Figure.Object.Position = new(-8, 3);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        play.Until(() => !mine.Exists(), 2);
    }

    /// <summary>They outlive their box, burst at whatever they meet, however thin it is, and by themselves in the end.</summary>
    [Fact]
    public void Rockets_fly_until_they_meet_something()
    {
        using Play play = Figures.Yard();
        var box = (Explosive_FireworkBox)Put("FireworkBox", new(0, High));
        Explosive_FireworkRocket[] rockets = [.. box.rockets];
        Scenes.Active.Add(new SceneObject("roof", at: new(-50, High + 6), layer: "ground") { new Collider(Shape.Box(100, 0.05f)) });
        play.Frames(2);
        box.Detonate();
        play.Wait(0.3);
        Assert.False(box.Exists());
        Assert.Equal(5, rockets.Count(rocket => rocket.Exists()));
        bool burst = false;
        for (int i = 0; i < 150; i++)
        {
            play.Frames(1);
            burst |= Scenes.First<FadingEffect>() != null;
            Assert.DoesNotContain(rockets, rocket => rocket.Exists() && rocket.Object.Position is { X: < -0.5f, Y: > High + 6.5f and < High + 8 });   // higher up they may have flown around it
        }
        Assert.DoesNotContain(rockets, rocket => rocket.Exists());
        Assert.True(burst);
    }

    [Fact]
    public void Nothing_blows_up_while_a_map_is_made()
    {
        using Play play = Figures.Yard();
        Explosive barrel = Put("ExplosiveBarrel", new(0, High));
        Game.gameMode!.gameModeType = GameModeType.Editor;
        barrel.Detonate();
        Assert.True(barrel.Exists());
        Game.gameMode.gameModeType = GameModeType.Game;
        barrel.Detonate();
        Assert.False(barrel.Exists());
    }

    /// <summary>Nobody is left behind when a scene ends in the middle of a chain, or when a neighbour goes before its turn.</summary>
    [Fact]
    public void A_chain_may_lose_its_links()
    {
        using Play play = Figures.Yard();
        using var log = new EngineLines();
        Explosive[] row = [.. Enumerable.Range(0, 3).Select(i => Put("ExplosiveBarrel", new(-18 + 2 * i, 0.6f)))];
        row[0].Detonate();
        row[1].Object.Destroy();
        play.Wait(0.5);
        Assert.True(row[2].Exists());
        row[2].Detonate();
        FigureSandbox.Restart();
        play.Wait(1);
        Assert.Empty(log.Errors);
    }

    internal static Explosive Put(string template, Vector2 at)
    {
        var explosive = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create<Explosive>();
        explosive.Object.Position = at;
        return explosive;
    }

    sealed class Victim : Component, IDamagable
    {
        public float Damage { get; private set; }

        public void TakeDamage(DamageArgs args) => Damage += args.damage;
    }
}
