using Mirevale.Economy.Rewards;
using Mirevale.Gameplay;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud.EndScreens;

/// <summary>What a win pays, side by side.</summary>
public class WonRewards : Component
{
    /// <summary>In real seconds, before the first one jumps and from one to the next.</summary>
    const float PunchDelay = 0.5f, PunchInterval = 0.2f;

    /// <summary>Above a box its picture leaves room for a crown.</summary>
    const float Width = 240, BoxScale = 1.25f;

    public Template DrawerTemplate, PlusTemplate;

    readonly List<(RewardDrawerBasic Drawer, Reward Reward)> _rewards = [];

    public int Count => _rewards.Count;

    /// <param name="stars">Those that have landed.</param>
    public void Draw(List<Reward> rewards, int stars)
    {
        Object.Active = rewards.Count > 0;
        foreach (Reward reward in rewards)
        {
            if (_rewards.Count > 0)
                PlusTemplate.Create(Object);
            var drawer = DrawerTemplate.Create<RewardDrawerBasic>(Object);
            drawer.Draw(LevelManager.ModifyRewardByStars(reward, stars));
            drawer.Object.Get<LayoutSize>()!.Flexible = reward is RewardLootbox { Description: not null } ? 1 : 0;   // a sentence takes all the room there is
            Punch(drawer, PunchDelay + _rewards.Count * PunchInterval);
            _rewards.Add((drawer, reward));
        }
    }

    /// <summary>The pay grows with the stars.</summary>
    public void UpdateStars(int stars)
    {
        foreach ((RewardDrawerBasic drawer, Reward reward) in _rewards.Where(static shown => shown.Reward is RewardCurrency))
        {
            drawer.Draw(LevelManager.ModifyRewardByStars(reward, stars));
            Punch(drawer, delay: 0);
        }
    }

    /// <param name="interval">Real ones, after each.</param>
    public IEnumerator<After> Claim(float interval)
    {
        foreach ((RewardDrawerBasic drawer, _) in _rewards)
        {
            PendingRewards.PayNext(new() { ScreenPosition = drawer.Object.Position });
            yield return After.RealSeconds(interval);
        }
    }

    static void Punch(RewardDrawerBasic drawer, float delay)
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
        var drawer = new RewardDrawerBasic { Root = new(), RewardDrawerTemplates = [new("Pay", () => CreateCurrencyReward(height)), new("Box", () => CreateLootboxReward(height))] };
        return drawer.DrawersContainer = new("reward") { drawer.Root, drawer, new LayoutSize(Width, height) };
    }

    /// <summary>Larger than elsewhere, and in one line.</summary>
    internal static SceneObject CreateCurrencyReward(float height)
    {
        var drawer = new RewardDrawerCurrency { Root = UiRect.Fill(), CurrencyIcon = UiKit.Picture(height), CurrencyText = UiKit.Number() };
        drawer.CurrencyText.FontSize = 44;
        return CreateRow(drawer, drawer.CurrencyIcon, drawer.CurrencyText);
    }

    /// <summary>Why he doesn't get it stands beside it.</summary>
    static SceneObject CreateLootboxReward(float height)
    {
        var drawer = new RewardDrawerLootbox { Root = UiRect.Fill(), LootboxIcon = UiKit.Picture(height), Text = UiKit.Body() };
        drawer.LootboxIcon.Object.Scale = new(BoxScale);
        return CreateRow(drawer, drawer.LootboxIcon, drawer.Text);
    }

    static SceneObject CreateRow(RewardDrawer drawer, params Element[] parts)
    {
        SceneObject line = UiKit.CenteredRow(parts);
        line.Add(drawer.Root);
        line.Add(drawer);
        return line;
    }
}
