using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Tests.Effects.UiEffects;

public class CurrencyFlyTests
{
    [Theory]
    [InlineData(300, 200)]
    [InlineData(700, 0)]   // more than has arrived
    public void Counter_stays_correct_when_the_player_spends_during_the_flight(int price, int shownAmount)
    {
        using Play play = OpenMenu();
        EconomyManager economy = EconomyManager.Inst;
        economy.Set(new(CurrencyType.Coins, 500));
        List<int> amounts = [];
        economy.OnCurrencyChanged.Add((_, next, args) => { if (!args.SpawnParticles) amounts.Add(next.Amount); });

        economy.Add(new(CurrencyType.Coins, 1000), new() { SpawnParticles = true });
        Assert.Equal(9, CountIcons());
        Assert.Empty(amounts);
        play.Wait(0.7);
        economy.Withdraw(new(CurrencyType.Coins, price));
        play.Until(() => CountIcons() == 0);
        play.Wait(0.1);
        Assert.Equal(1500 - price, amounts[0]);
        Assert.Equal(shownAmount, amounts[1]);
        Assert.InRange(amounts.Count, 4, 11);
        Assert.Equal(1500 - price, amounts[^1]);
    }

    [Fact]
    public void Simultaneous_gains_add_up()
    {
        using Play play = OpenMenu();
        List<int> amounts = [];
        EconomyManager.Inst.OnCurrencyChanged.Add((_, next, args) => { if (!args.SpawnParticles) amounts.Add(next.Amount); });
        for (int i = 0; i < 3; i++)
        {
            EconomyManager.Inst.Add(new(CurrencyType.Money, 100), new() { SpawnParticles = true });
            play.Wait(0.3);
        }
        play.Until(() => CountIcons() == 0);
        play.Wait(0.1);
        Assert.Equal(amounts.Order(), amounts);
        Assert.Equal(300, amounts[^1]);
    }

    [Fact]
    public void Icons_fly_on_to_the_counter_of_the_next_screen()
    {
        using Play play = OpenMenu();
        EconomyManager.Inst.Add(new(CurrencyType.Money, 1000), new() { SpawnParticles = true });
        Game.ReloadScene().Forget();
        for (double end = Clock.RealNow + 0.77; Clock.RealNow < end; play.Frames(1))
            Assert.NotEqual("1,000", Scenes.First<CurrencyText>()?.Text.Text);
        Label next = Scenes.First<CurrencyText>()!.Text;
        Assert.Equal("0", next.Text);
        play.Until(() => next.Text == "1,000");
    }

    [Theory]
    [InlineData(CurrencyType.Money, 1, 4)]
    [InlineData(CurrencyType.Coins, 1, 1)]
    [InlineData(CurrencyType.Money, 2_000_000, 68)]
    [InlineData(CurrencyType.Coins, -100, 0)]
    public void Larger_gains_show_more_icons(CurrencyType type, int gain, int icons)
    {
        using Play play = OpenMenu();
        int updateCount = 0;
        EconomyManager.Inst.OnCurrencyChanged.Add((_, _, args) => updateCount += args.SpawnParticles ? 0 : 1);
        EconomyManager.Inst.Add(new(type, gain), new() { SpawnParticles = true });
        Assert.Equal(icons, CountIcons());
        Assert.Equal(icons == 0 ? 1 : 0, updateCount);
    }

    [Fact]
    public void Large_gains_are_no_louder_than_other_UI_sounds()
    {
        using Play play = OpenMenu();
        Game.Inst.musicManager.StopMusic();
        float peak = 0;
        AudioOut.Mixed += stereo => peak = Math.Max(peak, stereo.ToArray().Max());

        EconomyManager.Inst.Add(new(CurrencyType.Money, 2_000_000), new() { SpawnParticles = true });
        play.Wait(3);

        Assert.InRange(20 * Math.Log10(peak), -24, -8);
    }

    /// <summary>Opens the menu and waits until its counters show the current amounts.</summary>
    static Play OpenMenu()
    {
        Play play = Ui.Screens.Menu.Open();
        play.Wait(0.1);
        return play;
    }

    static int CountIcons()
    {
        var systems = new List<UIParticleSystem>();
        Scenes.All(systems);
        return systems.Sum(system => system.Particles.Count);
    }
}
