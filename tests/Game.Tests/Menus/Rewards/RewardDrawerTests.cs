using Mirevale.Menus.Rewards;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Menus.Rewards;

public class RewardDrawerTests
{
    [Fact]
    public void Slot_shows_one_reward_at_a_time()
    {
        using Play play = Menu.Open();
        var slot = new RewardDrawerBasic();
        slot.DrawersContainer = Scenes.Active.Add(new SceneObject("slot") { new Canvas(), slot });
        (Reward Reward, string Text)[] cases =
        [
            (new RewardCurrency(new(CurrencyType.Money, 1500)), "1,500"),
            (new RewardProduct { ProductId = "weapon.Spoon" }, "Unknown item “weapon.Spoon”"),
            (new RewardCurrency(new(CurrencyType.Gems, 3)), "3"),
            (new RewardLootbox { LootboxId = "Rare" }, ""),
            (new RewardLootbox { LootboxId = "Epic", Description = "No room" }, "No room"),
        ];
        foreach ((Reward reward, string text) in cases)
        {
            slot.Draw(reward);
            Assert.Equal(text, Assert.Single(slot.DrawersContainer.Children).GetInChildren<Label>()!.Text);
        }
        play.AllowError("no template can draw a RewardEmpty");
        slot.Draw(new RewardEmpty());
        Assert.Empty(slot.DrawersContainer.Children);
    }

    /// <summary>Up to five rewards fit side by side in landscape windows, and up to three in portrait windows. Any more have to scroll.</summary>
    [Theory]
    [InlineData(1280, 720, 5, false)]
    [InlineData(1280, 720, 6, true)]
    [InlineData(720, 1280, 4, true)]
    public void Gift_shows_its_contents(int width, int height, int count, bool scrolls)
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
        Assert.Equal((scrolls ? 0 : count, scrolls ? count : 0), (screen.Container.Children.Count, screen.ScrollingDrawer.Object.Children.Count));
    }

    [Theory]
    [InlineData(3, 0, "-200, 0, 200")]
    [InlineData(3, 1, "-100, 100, 300")]
    [InlineData(3, 2, "0, 200, -200")]
    [InlineData(4, 0, "-400, -200, 0, 200")]
    public void Rewards_wrap_around_from_right_to_left(int count, double time, string positions)
    {
        var row = new ScrollingRewardsDrawer();
        Assert.Equal(positions, string.Join(", ", Enumerable.Range(0, count).Select(reward => row.GetPosition(reward, count, time))));
    }
}
