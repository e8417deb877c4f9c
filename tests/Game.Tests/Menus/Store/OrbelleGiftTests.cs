using Korvo.Ads.Core;
using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Menus.Daily;
using Mirevale.Menus.Settings;
using Mirevale.Menus.Store;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Store;

public class OrbelleGiftTests
{
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static T? Find<T>() where T : UIContainer => ScreenManager.inst.TryGetScreen(typeof(T), out UIContainer? screen) ? (T)screen! : null;

    [Fact]
    public void Gifts_are_claimed_in_order_and_the_last_one_closes_the_screen()
    {
        using Play play = Menu.Open();
        TestAds ads = TestAds.Install();
        ScreenManager.inst.Create(new OrbelleGiftScreenData());
        play.Wait(0.3);
        List<OrbelleGiftStepDrawer> gifts = [];
        Find<OrbelleGiftScreen>()!.Object.GetAllInChildren(gifts);
        ads.Response = AdShowResponseType.None;
        Press(0);
        Assert.Equal((0, "0"), (Money, GetOpenGifts()));
        ads.Response = AdShowResponseType.Success;
        Press(0);
        Assert.Equal((50, "1"), (Money, GetOpenGifts()));
        for (int i = 1; i < gifts.Count; i++)
            Press(i);
        play.Wait(1);
        Assert.Equal((300, 3, gifts.Count + 1, null), (Money, EconomyManager.Inst.Get(CurrencyType.Gems).Amount, ads.RequestCount, Find<OrbelleGiftScreen>()));

        string GetOpenGifts() => string.Join(' ', gifts.Index().Where(static gift => gift.Item.ClaimButton.Object.ActiveInScene).Select(static gift => gift.Index));

        void Press(int gift)
        {
            gifts[gift].ClaimButton.Click();
            gifts[gift].ClaimButton.Click();
            play.Wait(0.4);
        }
    }

    [Fact]
    public void Gifts_are_offered_once_from_the_second_day_and_after_five_wins()
    {
        using Play play = Menu.Open();
        TestAds.Install();
        List<string> opened = [];
        for (int time = 0; time < 6; time++)
        {
            if (time == 2)
                Clock.DateOffset += TimeSpan.FromDays(1);
            if (time == 4)
                StatManager.Instance.AddStat(EStat.LevelComplete, 5);
            play.Wait(31);
            ScreenManager.inst.Create(new SettingsScreenData());
            play.Wait(0.5);
            play.Hold(Key.Escape, 0.1);
            play.Wait(1);
            opened.Add(Find<DailyScreen>() != null ? "calendar" : Find<OrbelleGiftScreen>() != null ? "gifts" : "");
            play.Hold(Key.Escape, 0.1);
        }
        Assert.Equal(["calendar", "", "calendar", "", "gifts", ""], opened);
    }
}
