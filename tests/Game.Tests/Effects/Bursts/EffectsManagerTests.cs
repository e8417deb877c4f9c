using Mirevale.Effects;
using Mirevale.Effects.Bursts;

namespace Mirevale.Tests.Effects.Bursts;

public class EffectsManagerTests
{
    [Fact]
    public void Blood_comes_at_intervals_and_goes_back_to_its_pool()
    {
        using Play play = Play.Start();
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Settings.EnableBlood = false;
        Bleed();
        Assert.Empty(Seen());

        Game.Data.Settings.EnableBlood = true;
        Bleed();
        play.Wait(0.3);
        Bleed();
        BloodParticle first = Assert.Single(Seen());
        Assert.InRange(first.ps!.Live.Length, 4, 8);
        play.Wait(0.3);
        Bleed();
        Assert.Equal(2, Seen().Count);
        play.Wait(4.5);
        Assert.Single(Seen());

        Bleed();
        Assert.Contains(first, Seen());
    }

    /// <summary>A usual hit shows a particle at the size of its template, whatever the one before it was.</summary>
    [Fact]
    public void Particles_grow_with_the_hit()
    {
        using Play play = Play.Start();
        play.Until(() => Game.gameMode is { IsRunning: true });
        var dust = Assets.Get<Template>("Particles/Dust-0")!.Create<DustParticle>();
        RandomRange size = dust.ps!.Size;
        dust.SetupParticle(0.8f);
        Assert.Equal(size.High * 2, dust.ps.Size.High, 0.001f);
        dust.Push();
        Assert.Same(dust, EnginePoolManager.instance.Pop<DustParticle>());
        Assert.Equal(size, dust.ps.Size);
    }

    static void Bleed() => EffectsManager.instance.SummonParticle<BloodParticle>(default, 0, useDelay: true);

    static List<BloodParticle> Seen()
    {
        var seen = new List<BloodParticle>();
        Scenes.All(seen);
        return seen;
    }
}
