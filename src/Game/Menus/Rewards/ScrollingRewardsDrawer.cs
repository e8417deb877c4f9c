namespace Mirevale.Menus.Rewards;

/// <summary>Rewards that run by without end from left to right, largest in the middle.</summary>
public class ScrollingRewardsDrawer : Component
{
    public float RewardDistance = 200;

    /// <summary>To the right, in each real second.</summary>
    public float ScrollSpeed = 100;
    public float RewardDrawersScale = 0.7f;

    /// <summary>By the place between the left end, at 0, and the right one, at 1.</summary>
    public Curve ScaleCurve;
    public UiRect Root;
    public Template RewardDrawer;

    readonly List<RewardDrawerBasic> _drawers = [];

    public void Draw(IEnumerable<Reward> rewards)
    {
        foreach (Reward reward in rewards)
        {
            var drawer = RewardDrawer.Create<RewardDrawerBasic>(Root.Object);
            drawer.Root.AnchorLow = drawer.Root.AnchorHigh = Anchor.Center;
            drawer.Draw(reward);
            _drawers.Add(drawer);
        }
    }

    public void Clear()
    {
        _drawers.ForEach(static drawer => drawer.Object.Destroy());
        _drawers.Clear();
    }

    protected override void OnFrame()
    {
        float width = Root.Size.X;
        for (int i = 0; i < _drawers.Count; i++)
        {
            float x = GetPosition(i, _drawers.Count, Clock.RealNow);
            _drawers[i].Root.Shift = new(x, 0);
            _drawers[i].Object.Scale = new(RewardDrawersScale * ScaleCurve.At(Math.Clamp(x / width + 0.5f, 0, 1)));
        }
    }

    /// <summary>From the middle, at that time.</summary>
    internal float GetPosition(int reward, int count, double time) =>
        (float)((RewardDistance * reward + time * ScrollSpeed) % (RewardDistance * count)) - RewardDistance * (count / 2);
}
