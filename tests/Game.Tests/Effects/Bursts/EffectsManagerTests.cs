using Mirevale.Effects;
using Mirevale.Effects.Bursts;

namespace Mirevale.Tests.Effects.Bursts;

public class EffectsManagerTests
{
    [Fact]
    public void Blood_effects_have_a_cooldown_and_are_pooled()
    {
        using Play play = Play.Start();
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Settings.EnableBlood = false;
        Bleed();
        Assert.Empty(FindBlood());

        Game.Data.Settings.EnableBlood = true;
        Bleed();
        play.Wait(0.3);
        Bleed();
        BloodParticle first = Assert.Single(FindBlood());
        Assert.InRange(first.ps!.LiveParticles.Length, 4, 8);
        play.Wait(0.3);
        Bleed();
        Assert.Equal(2, FindBlood().Count);
        play.Wait(4.5);
        Assert.Single(FindBlood());

        Bleed();
        Assert.Contains(first, FindBlood());
    }

    /// <summary>Reused particles must be back at their original size.</summary>
    [Fact]
    public void Particles_scale_with_the_strength_of_the_hit()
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

    static List<BloodParticle> FindBlood()
    {
        var particles = new List<BloodParticle>();
        Scenes.All(particles);
        return particles;
    }
}
