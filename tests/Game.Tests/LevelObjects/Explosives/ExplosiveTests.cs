using Mirevale.Core.Modes;
using Mirevale.DevTools.Hazards;
using Mirevale.DevTools.Sandbox;
using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Explosives;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Explosives;

public class ExplosiveTests
{
    const float Altitude = 100;

    [Fact]
    public async Task Explosions_have_the_intended_force_and_damage()
    {
        using Play play = Figures.OpenSandbox();
        Task<ReportRow[]> rows = ExplosiveBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 300);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    [Fact]
    public void Debris_does_not_shield_a_barrel_from_a_blast()
    {
        using Play play = Figures.OpenSandbox();
        for (int i = 0; i < 600; i++)
            Scenes.Active.Add(new SceneObject("splinter", position: new(i % 30 / 10f, Altitude + i / 30 / 10f)) { new Collider(Shape.Circle(0.02f)) });
        Explosive first = SpawnExplosive("ExplosiveBarrel", new(0, Altitude)), next = SpawnExplosive("ExplosiveBarrel", new(2, Altitude));
        play.Frames(2);
        first.Detonate();
        play.Wait(1);
        Assert.False(next.Exists());
    }

    /// <summary>Slow motion doesn't delay a chain reaction, but a pause does.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0.05f)]
    public void Chain_reactions_run_in_real_time(float timeScale)
    {
        using Play play = Figures.OpenSandbox();
        List<Explosive> row = [.. Enumerable.Range(0, 4).Select(i => SpawnExplosive("ExplosiveBarrel", new(-18 + 2 * i, 0.6f)))];
        play.Wait(0.2);
        Clock.BaseScale = timeScale;
        row[0].Detonate();
        Assert.Equal(3, CountBarrels(after: 0.17));
        Assert.Equal(2, CountBarrels(after: 0.1));
        Clock.Pause(row[3]);
        Assert.Equal(2, CountBarrels(after: 5));
        Clock.Resume(row[3]);
        Assert.Equal(2, CountBarrels(after: 0.1));
        Assert.Equal(1, CountBarrels(after: 0.1));
        Assert.Equal(1, CountBarrels(after: 0.1));
        Assert.Equal(0, CountBarrels(after: 0.1));

        int CountBarrels(double after)
        {
            play.Wait(after);
            return row.Count(barrel => barrel.Exists());
        }
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(3, 2.5)]
    [InlineData(6, 0)]
    public void Blast_damage_decreases_with_distance(float distance, float damage)
    {
        using Play play = Figures.OpenSandbox();
        Explosive barrel = SpawnExplosive("ExplosiveBarrel", new(0, Altitude));
        var victim = new Victim();
        Scenes.Active.Add(new SceneObject("victim", position: new(distance, Altitude)) { victim, new Collider(Shape.Circle(0.5f)) });
        barrel.Detonate();
        barrel.Detonate();
        Assert.Equal(damage, victim.Damage, 0.01f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(5, 1)]
    public void A_barrel_explodes_when_a_figure_lands_hard_on_it(float height, int explosionCount)
    {
        using Play play = Figures.OpenSandbox();
        Explosive barrel = SpawnExplosive("ExplosiveBarrel", new(-8, 0.6f));
        play.Wait(0.2);
        FigureSandbox.Figure.Object.Position = new(-8, 1.2f + height + FigureSandbox.HipHeight);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        play.Wait(2);
        Assert.Equal(explosionCount == 0, barrel.Exists());
    }

    [Fact]
    public void Only_figures_set_off_a_mine()
    {
        using Play play = Figures.OpenSandbox();
        Explosive mine = SpawnExplosive("ClaymoreMine", new(-8, 0));
        SceneObject crate = Assets.Get<Template>("DevTools/Figure/Crate")!.Create();
        crate.Position = new(-8, 2);
        play.Wait(1);
        Assert.True(mine.Exists());
        crate.Destroy();
        FigureSandbox.Figure.Object.Position = new(-8, 3);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        play.Until(() => !mine.Exists(), 2);
    }

    /// <summary>Rockets outlive their box, explode on contact with even the thinnest obstacle, and otherwise go off by themselves.</summary>
    [Fact]
    public void Rockets_fly_until_they_hit_something()
    {
        using Play play = Figures.OpenSandbox();
        var box = (Explosive_FireworkBox)SpawnExplosive("FireworkBox", new(0, Altitude));
        Explosive_FireworkRocket[] rockets = [.. box.rockets];
        Scenes.Active.Add(new SceneObject("roof", position: new(-50, Altitude + 6), layer: "ground") { new Collider(Shape.Box(100, 0.05f)) });
        play.Frames(2);
        box.Detonate();
        play.Wait(0.3);
        Assert.False(box.Exists());
        Assert.Equal(5, rockets.Count(rocket => rocket.Exists()));
        bool hasExploded = false;
        for (int i = 0; i < 150; i++)
        {
            play.Frames(1);
            hasExploded |= Scenes.First<FadingEffect>() != null;
            Assert.DoesNotContain(rockets, rocket => rocket.Exists() && rocket.Object.Position is { X: < -0.5f, Y: > Altitude + 6.5f and < Altitude + 8 });   // higher up, they may have flown around the roof
        }
        Assert.DoesNotContain(rockets, rocket => rocket.Exists());
        Assert.True(hasExploded);
    }

    [Fact]
    public void Nothing_explodes_in_the_map_editor()
    {
        using Play play = Figures.OpenSandbox();
        Explosive barrel = SpawnExplosive("ExplosiveBarrel", new(0, Altitude));
        Game.gameMode!.gameModeType = GameModeType.Editor;
        barrel.Detonate();
        Assert.True(barrel.Exists());
        Game.gameMode.gameModeType = GameModeType.Game;
        barrel.Detonate();
        Assert.False(barrel.Exists());
    }

    /// <summary>Covers a barrel that disappears before its turn, and a scene that ends during a chain reaction.</summary>
    [Fact]
    public void Nothing_fails_if_a_barrel_disappears_during_a_chain_reaction()
    {
        using Play play = Figures.OpenSandbox();
        using var log = new EngineLogRecorder();
        Explosive[] row = [.. Enumerable.Range(0, 3).Select(i => SpawnExplosive("ExplosiveBarrel", new(-18 + 2 * i, 0.6f)))];
        row[0].Detonate();
        row[1].Object.Destroy();
        play.Wait(0.5);
        Assert.True(row[2].Exists());
        row[2].Detonate();
        FigureSandbox.Restart();
        play.Wait(1);
        Assert.Empty(log.Errors);
    }

    internal static Explosive SpawnExplosive(string template, Vector2 at)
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
