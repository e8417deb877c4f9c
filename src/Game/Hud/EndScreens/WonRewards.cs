using Mirevale.Economy.Rewards;
using Mirevale.Gameplay;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud.EndScreens;

/// <summary>Shows the rewards for a win side by side.</summary>
public class WonRewards : Component
{
    const float PunchDelay = 0.5f,   // seconds before the first reward pulses
        PunchInterval = 0.2f;   // seconds from one reward to the next
    const float Width = 240,
        NarrowWidth = 170,   // leaves room for a lootbox's description
        LootboxScale = 1.25f;   // enlarges lootbox sprites, which are smaller because they leave room for a crown

    public Template DrawerTemplate, PlusTemplate;

    readonly List<(RewardDrawerBasic Drawer, Reward Reward)> _rewards = [];

    public int Count => _rewards.Count;

    /// <param name="stars">The number of stars that have landed so far.</param>
    public void Draw(List<Reward> rewards, int stars)
    {
        Object.Active = rewards.Count > 0;
        float width = rewards.Exists(HasDescription) ? NarrowWidth : Width;
        foreach (Reward reward in rewards)
        {
            if (_rewards.Count > 0)
                PlusTemplate.Create(Object);
            var drawer = DrawerTemplate.Create<RewardDrawerBasic>(Object);
            drawer.Draw(LevelManager.ModifyRewardByStars(reward, stars));
            LayoutSize size = drawer.Object.Get<LayoutSize>()!;
            (size.Preferred, size.Flexible) = (size.Preferred with { X = width }, HasDescription(reward) ? 1 : 0);   // a description needs all the width it can get
            PunchDrawer(drawer, PunchDelay + _rewards.Count * PunchInterval);
            _rewards.Add((drawer, reward));
        }

        static bool HasDescription(Reward reward) => reward is RewardLootbox { Description: not null };
    }

    /// <summary>Updates the rewards that depend on the number of stars.</summary>
    public void UpdateStars(int stars)
    {
        foreach ((RewardDrawerBasic drawer, Reward reward) in _rewards.Where(static shown => shown.Reward is RewardCurrency))
        {
            drawer.Draw(LevelManager.ModifyRewardByStars(reward, stars));
            PunchDrawer(drawer, delay: 0);
        }
    }

    /// <param name="interval">The pause after each reward, in seconds (real time).</param>
    public IEnumerator<After> Claim(float interval)
    {
        foreach ((RewardDrawerBasic drawer, _) in _rewards)
        {
            PendingRewards.PayOutNext(new() { ScreenPosition = drawer.Object.Position });
            yield return After.RealSeconds(interval);
        }
    }

    static void PunchDrawer(RewardDrawerBasic drawer, float delay)
    {
        Tween.Complete(drawer.Object);
        drawer.Object.PunchScale(new(0.1f), 0.15f, vibrato: 13).Delay(delay);
    }

    internal static WonRewards Build(float height)
    {
        var rewards = new WonRewards { DrawerTemplate = new("Reward", () => CreateReward(height)), PlusTemplate = new("Plus", static () => UiKit.Icon("plus", 32).Object) };
        UiKit.CenteredRow().Sized(height: height).Add(rewards);
        return rewards;
    }

    static SceneObject CreateReward(float height)
    {
        var drawer = new RewardDrawerBasic { Root = new(), RewardDrawerTemplates = [new("Currency", () => CreateCurrencyReward(height)), new("Lootbox", () => CreateLootboxReward(height))] };
        return drawer.DrawersContainer = new("reward") { drawer.Root, drawer, new LayoutSize(height: height) };
    }

    /// <summary>Creates a currency reward with a large number, on a single line.</summary>
    internal static SceneObject CreateCurrencyReward(float height)
    {
        var drawer = new RewardDrawerCurrency { Root = UiRect.Fill(), CurrencyIcon = UiKit.Picture(height), CurrencyText = UiKit.Number() };
        drawer.CurrencyText.FontSize = 44;
        return CreateRow(drawer, drawer.CurrencyIcon, drawer.CurrencyText);
    }

    /// <summary>Creates a lootbox reward, with an explanation next to it if the player can't have it yet.</summary>
    static SceneObject CreateLootboxReward(float height)
    {
        var drawer = new RewardDrawerLootbox { Root = UiRect.Fill(), LootboxIcon = UiKit.Picture(height), Text = UiKit.Body() };
        drawer.LootboxIcon.Object.Scale = new(LootboxScale);
        return CreateRow(drawer, drawer.LootboxIcon, drawer.Text);
    }

    static SceneObject CreateRow(RewardDrawer drawer, params UiElement[] parts)
    {
        SceneObject row = UiKit.CenteredRow(parts);
        row.Add(drawer.Root);
        row.Add(drawer);
        return row;
    }
}
