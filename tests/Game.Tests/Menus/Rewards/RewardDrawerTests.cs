using Mirevale.Menus.Rewards;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Menus.Rewards;

public class RewardDrawerTests
{
    [Fact]
    public void A_slot_shows_one_reward_at_a_time()
    {
        using Play play = Menu.Open();
        var slot = new RewardDrawerBasic();
        slot.DrawersContainer = Scenes.Active.Add(new SceneObject("slot") { new Canvas(), slot });
        (Reward Reward, string Text)[] cases =
        [
            (new RewardCurrency(new(CurrencyType.Money, 1500)), "1,500"),
            (new RewardProduct { ProductId = "weapon.Spoon" }, "The product “weapon.Spoon” wasn't found."),
            (new RewardCurrency(new(CurrencyType.Gems, 3)), "3"),
            (new RewardLootbox { LootboxId = "Rare" }, ""),
            (new RewardLootbox { LootboxId = "Epic", Description = "No room" }, "No room"),
        ];
        foreach ((Reward reward, string text) in cases)
        {
            slot.Draw(reward);
            Assert.Equal(text, Assert.Single(slot.DrawersContainer.Children).GetInChildren<Label>()!.Text);
        }
        play.AllowError("nothing draws a RewardEmpty");
        slot.Draw(new RewardEmpty());
        Assert.Empty(slot.DrawersContainer.Children);
    }

    /// <summary>Five fit side by side into a wide window, three into an upright one; more run by.</summary>
    [Theory]
    [InlineData(1280, 720, 5, false)]
    [InlineData(1280, 720, 6, true)]
    [InlineData(720, 1280, 4, true)]
    public void A_present_shows_what_is_in_it(int width, int height, int count, bool runs)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        RewardDrawerBasic slot = Scenes.Active.Add(new SceneObject("slot") { new Canvas(), new RewardDrawerBasic() }).Get<RewardDrawerBasic>()!;
        slot.DrawersContainer = slot.Object;
        slot.Draw(new RewardComposite { Rewards = [.. Enumerable.Range(1, count).Select(static sum => new RewardCurrency(new(CurrencyType.Money, sum)))] });
        play.Wait(0.2);
        play.Tap("RewardDrawerComposite");
        play.Wait(0.5);
        var screen = Scenes.First<ShowRewardsScreen>()!;
        Assert.Equal((runs ? 0 : count, runs ? count : 0), (screen.Container.Children.Count, screen.ScrollingDrawer.Object.Children.Count));
    }

    [Theory]
    [InlineData(3, 0, "-200, 0, 200")]
    [InlineData(3, 1, "-100, 100, 300")]
    [InlineData(3, 2, "0, 200, -200")]
    [InlineData(4, 0, "-400, -200, 0, 200")]
    public void Rewards_that_leave_on_the_right_come_again_on_the_left(int count, double time, string places)
    {
        var row = new ScrollingRewardsDrawer();
        Assert.Equal(places, string.Join(", ", Enumerable.Range(0, count).Select(reward => row.GetPosition(reward, count, time))));
    }
}
