namespace Mirevale.Menus.Rewards;

/// <summary>An endless row of rewards that scrolls to the right. Rewards grow towards the middle and shrink again.</summary>
public class ScrollingRewardsDrawer : Component
{
    public float RewardDistance = 200;
    public float ScrollSpeed = 100;   // units per second, real time
    public float RewardDrawersScale = 0.7f;
    public Curve ScaleCurve;   // scale from the left end (0) to the right end (1)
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
            _drawers[i].Object.Scale = new(RewardDrawersScale * ScaleCurve.Evaluate(Math.Clamp(x / width + 0.5f, 0, 1)));
        }
    }

    /// <summary>Returns a reward's horizontal offset from the centre at a given time.</summary>
    internal float GetPosition(int reward, int count, double time) =>
        (float)((RewardDistance * reward + time * ScrollSpeed) % (RewardDistance * count)) - RewardDistance * (count / 2);
}
