namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>A lootbox on the grass. Glows and hops now and then when it's ready to open.</summary>
public class MenuLootboxView : Component
{
    const float HopInterval = 2.2f, HopTime = 0.36f;   // seconds, real time
    const float HopHeight = 6, HopTilt = 2;

    /// <summary>How far below the box its pivot is, in pixels. Scaling from there lifts the box off the ground without changing the layout.</summary>
    const float PivotDepth = 110;

    public UiRect Root;
    public Image Image;
    public SceneObject Light;

    float _hopProgress;

    public void SetReady(bool isReady)
    {
        Light.Active = Enabled = isReady;
        SetHopProgress(0);
    }

    protected override void OnFrame()
    {
        Light.Active = !App.IsPortrait;   // in portrait windows, the light would cover the figure
        SetHopProgress(Math.Min((float)(Clock.RealNow % HopInterval) / HopTime, 1));
    }

    /// <param name="progress">From 0 (takeoff) to 1 (landing).</param>
    void SetHopProgress(float progress)
    {
        if (progress == _hopProgress)
            return;
        _hopProgress = progress;
        Object.Scale = new(1, 1 + HopHeight / PivotDepth * 4 * progress * (1 - progress));
        Object.LocalAngle = HopTilt * MathF.Sin(progress * MathF.Tau);
    }

    internal static MenuLootboxView Build(Vector2 size, SceneObject light)
    {
        var view = new MenuLootboxView { Root = UiRect.At(Anchor.Bottom, size, new(0, -PivotDepth)), Image = new() { KeepsAspect = true, CatchesPointer = false }, Light = light };
        view.Root.Pivot = new(0.5f, -PivotDepth / size.Y);
        _ = new SceneObject("box") { view.Root, view, view.Image };
        return view;
    }
}
