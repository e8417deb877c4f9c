namespace Mirevale.Hud.EndScreens;

/// <summary>The win screen's progress bar towards the next minigame, which is shown as a face-down card at the end of the bar.</summary>
public class MinigameMilestoneDrawer : Component
{
    public UIFillbar Progressbar;
    public Label Text;
    public MButton InfoButton;
    public SceneObject IconT;
    public float AnimationDelay = 2.4f;   // seconds (real time); the stars land first

    public void Draw(MinigameMilestoneDrawerData data)
    {
        if (data.CurrentCount < data.GoalCount)
            InfoButton.OnClickEvent += () => ShowInfo(data);
        Progressbar.StartValue = SetProgress(data.OldCount, data.GoalCount, instant: true);
        Animate(data).Forget();
    }

    async Task Animate(MinigameMilestoneDrawerData data)
    {
        await After.RealSeconds(AnimationDelay);
        if (!this.Exists())
            return;
        SetProgress(data.CurrentCount, data.GoalCount, instant: false);
        if (await IconT.PunchScale(new(0.1f), 0.15f) && data.CurrentCount >= data.GoalCount)
            await IconT.PunchAngle(10, 0.3f);
    }

    /// <summary>Updates the bar and returns how full it is, from 0 to 1.</summary>
    float SetProgress(int count, int goal, bool instant)
    {
        Text.Text = $"{Math.Min(count, goal)}/{goal}";
        float fraction = (float)count / goal;
        Progressbar.Set(fraction, instant);
        return fraction;
    }

    static void ShowInfo(MinigameMilestoneDrawerData data) =>
        MessageScreen.OK(MFormat.Localize("Minigames.Title"), MFormat.Localize("Minigames.Info", data.GoalCount - data.CurrentCount));

    internal static MinigameMilestoneDrawer Build()
    {
        Sprite card = Assets.Get<Sprite>("Menus/wheel#cover-small")!;
        UiRect rect = UiRect.At(Anchor.Right, card.Size, new(-44, 0)).Floating();
        rect.Pivot = Anchor.Center;
        var drawer = new MinigameMilestoneDrawer { Progressbar = UiKit.Bar().Growing(), Text = UiKit.Number() };
        drawer.IconT = new("icon", angle: -6) { rect, new Image { Sprite = card, CatchesPointer = false } };
        drawer.InfoButton = UiKit.Button(drawer, new("row")
        {
            UiKit.PanelImage("counter"), new Row { Spacing = 14, Padding = new(20, 0, card.Size.X + 12, 0) }, drawer.Progressbar.Object, drawer.Text.Object, drawer.IconT,
        }).Sized(height: 48);
        return drawer;
    }
}
