using Mirevale.Ui.Layout;

namespace Mirevale.Hud.Widgets;

/// <summary>A boss's health bar, with notches where the boss retreats. Recent damage stays visible for a moment, and there's a lock while the boss is invulnerable.</summary>
public class BossBar : Component
{
    const float Width = 500, Height = 34, BorderWidth = 5, FaceSize = 76, NotchWidth = 5, LockSize = 26;
    const float FadeTime = 0.4f;   // seconds (real time) until recent damage has faded

    /// <summary>Recent damage is drawn behind the remaining health, so only the part just lost is visible.</summary>
    public Image RecentDamage, RemainingHealth;

    /// <summary>The parent of both bars and the notches.</summary>
    public SceneObject Segments;

    /// <summary>Shown while the boss is invulnerable.</summary>
    public SceneObject Lock;
    public OutlinedText Name;

    readonly List<float> _notches = [0];
    float _health = 1, _delayedHealth = 1, _speed;

    /// <summary>Shows a full health bar at the top of the screen, with notches at the given fractions of the boss's health.</summary>
    public static BossBar Show(string name, IEnumerable<float> notches)
    {
        BossBar bar = Assets.Get<Template>("Prefabs/UI/InGame/BossBar")!.Create<BossBar>(GameplayUI.inst.Root.Object);
        bar.Name.Text.Text = name;
        bar._notches.AddRange(notches);
        foreach (float fraction in notches)
            bar.Segments.Add(new SceneObject("notch") { new UiRect { AnchorLow = new(fraction, 0), AnchorHigh = new(fraction, 1), ExtraSize = new(NotchWidth, 0) }, new Image { Color = Palette.Ink, CatchesPointer = false } });
        return bar;
    }

    /// <summary>Updates the remaining health, as a fraction of the maximum. The bar pulses when it reaches a notch.</summary>
    public void Set(float remainingHealth, bool isLocked)
    {
        Lock.Active = isLocked;
        RemainingHealth.Color = isLocked ? Palette.Locked : Palette.Crimson;
        if (_notches.Exists(notch => notch < _health && notch >= remainingHealth))
            Segments.Parent!.PunchScale(new(0.2f), 0.5f);
        SetFill(RemainingHealth, _health = remainingHealth);
    }

    protected override void OnFrame()
    {
        _delayedHealth = _delayedHealth < _health ? _health : DampedSpring.MoveTowards(ref _speed, _delayedHealth, _health, FadeTime / 2, Clock.RealDelta);
        SetFill(RecentDamage, _delayedHealth);
    }

    static void SetFill(Image segment, float fraction) => segment.Get<UiRect>()!.AnchorHigh = new(fraction, 1);

    [Template("Prefabs/UI/InGame/BossBar")]
    static SceneObject Build()
    {
        var bar = new BossBar { RecentDamage = CreateSegment(Palette.Cream), RemainingHealth = CreateSegment(Palette.Crimson), Name = UiKit.OutlinedTitle(size: 24).Centered() };
        bar.Lock = bar.RemainingHealth.Object.Add(new SceneObject("lock") { UiRect.At(Anchor.Right, new(LockSize), new(-LockSize, 0)), UiKit.Icon("lock", LockSize).Object });
        bar.Segments = new("segments") { UiRect.Fill(new Insets(FaceSize / 2, BorderWidth, BorderWidth, BorderWidth)), bar.RecentDamage.Object, bar.RemainingHealth.Object };
        bar.Name.Object.Add(UiRect.At(Anchor.Top, new(Width, 30), new(0, 30)));
        return new("BossBar")
        {
            bar, UiRect.Fill(), new PortraitRect(UiRect.Fill(new Insets(0, 0, 0, 84))),
            new SceneObject("bar")
            {
                UiRect.At(Anchor.Top, new(Width, Height), new(0, -46)), UiKit.PanelImage("bar"), bar.Segments, bar.Name.Object,
                new SceneObject("face") { UiRect.At(Anchor.Left, new(FaceSize), new(-FaceSize / 2, 0)), new Image { Sprite = Assets.Get<Sprite>("UI/boss-face"), CatchesPointer = false } },
            },
        };
    }

    static Image CreateSegment(Color color)
    {
        Image segment = UiKit.PanelImage("tag");
        segment.Color = color;
        _ = new SceneObject("segment") { UiRect.Fill(), segment };
        return segment;
    }
}
