using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Tests.Effects.UiEffects;

public class CurrencyFlyTests
{
    [Fact]
    public void A_gain_flies_to_its_counter_which_ends_at_what_is_left()
    {
        using Play play = Menu();
        EconomyManager economy = EconomyManager.Inst;
        economy.Set(new(CurrencyType.Coins, 500));
        List<int> counter = [];
        economy.OnCurrencyChanged.Add((_, next, args) => { if (!args.SpawnParticles) counter.Add(next.Amount); });

        economy.Add(new(CurrencyType.Coins, 1000), new() { SpawnParticles = true });
        Assert.Equal(9, Flying());
        Assert.Empty(counter);
        play.Wait(0.7);
        economy.Withdraw(new(CurrencyType.Coins, 300));
        play.Until(() => Flying() == 0);
        play.Wait(0.1);
        Assert.Equal(1200, counter[0]);
        Assert.Equal(200, counter[1]);
        Assert.InRange(counter.Count, 4, 11);
        Assert.Equal(1200, counter[^1]);
    }

    [Fact]
    public void Gains_that_fly_together_count_up_to_their_sum()
    {
        using Play play = Menu();
        List<int> counter = [];
        EconomyManager.Inst.OnCurrencyChanged.Add((_, next, args) => { if (!args.SpawnParticles) counter.Add(next.Amount); });
        for (int i = 0; i < 3; i++)
        {
            EconomyManager.Inst.Add(new(CurrencyType.Money, 100), new() { SpawnParticles = true });
            play.Wait(0.3);
        }
        play.Until(() => Flying() == 0);
        play.Wait(0.1);
        Assert.Equal(counter.Order(), counter);
        Assert.Equal(300, counter[^1]);
    }

    [Fact]
    public void A_flight_that_outlasts_its_counter_goes_on_to_the_next()
    {
        using Play play = Menu();
        EconomyManager.Inst.Add(new(CurrencyType.Money, 1000), new() { SpawnParticles = true });
        Game.ReloadScene().Forget();
        play.Wait(0.77);
        Label next = Scenes.First<CurrencyText>()!.Text;
        Assert.Equal("0", next.Text);
        play.Until(() => next.Text == "1,000");
    }

    [Theory]
    [InlineData(CurrencyType.Money, 1, 4)]
    [InlineData(CurrencyType.Coins, 1, 1)]
    [InlineData(CurrencyType.Money, 2_000_000, 68)]
    [InlineData(CurrencyType.Coins, -100, 0)]
    public void More_icons_fly_for_a_larger_gain(CurrencyType type, int gain, int icons)
    {
        using Play play = Menu();
        int told = 0;
        EconomyManager.Inst.OnCurrencyChanged.Add((_, _, args) => told += args.SpawnParticles ? 0 : 1);
        EconomyManager.Inst.Add(new(type, gain), new() { SpawnParticles = true });
        Assert.Equal(icons, Flying());
        Assert.Equal(icons == 0 ? 1 : 0, told);
    }

    [Fact]
    public void The_ticks_of_a_fortune_are_no_louder_than_other_sounds_of_the_interface()
    {
        using Play play = Menu();
        Game.Inst.musicManager.StopMusic();
        float peak = 0;
        AudioOut.Mixed += stereo => peak = Math.Max(peak, stereo.ToArray().Max());

        EconomyManager.Inst.Add(new(CurrencyType.Money, 2_000_000), new() { SpawnParticles = true });
        play.Wait(3);

        Assert.InRange(20 * Math.Log10(peak), -24, -8);
    }

    /// <summary>Its counters have asked for their first sums.</summary>
    static Play Menu()
    {
        Play play = Ui.Screens.Menu.Open();
        play.Wait(0.1);
        return play;
    }

    static int Flying()
    {
        var systems = new List<UIParticleSystem>();
        Scenes.All(systems);
        return systems.Sum(system => system.Particles.Count);
    }
}
