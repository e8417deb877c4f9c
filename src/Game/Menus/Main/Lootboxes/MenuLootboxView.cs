namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>A lootbox on the turf. One that is ready shines, and hops now and then.</summary>
public class MenuLootboxView : Component
{
    /// <summary>In real seconds.</summary>
    const float HopInterval = 2.2f, HopTime = 0.36f;

    const float HopHeight = 6, HopTilt = 2;

    /// <summary>How far below the box its pivot lies: stretched from there it leaves the ground, and nothing has to be laid out anew.</summary>
    const float PivotDepth = 110;

    public UiRect Root;
    public Image Image;
    public SceneObject Light;

    float _hop;

    public void SetReady(bool isReady)
    {
        Light.Active = Enabled = isReady;
        SetHop(0);
    }

    protected override void OnFrame()
    {
        Light.Active = !App.IsPortrait;   // there it would lie over the figure beside it
        SetHop(Math.Min((float)(Clock.RealNow % HopInterval) / HopTime, 1));
    }

    /// <param name="hop">From the ground, at 0, to the ground again, at 1.</param>
    void SetHop(float hop)
    {
        if (hop == _hop)
            return;
        _hop = hop;
        Object.Scale = new(1, 1 + HopHeight / PivotDepth * 4 * hop * (1 - hop));
        Object.LocalAngle = HopTilt * MathF.Sin(hop * MathF.Tau);
    }

    internal static MenuLootboxView Build(Vector2 size, SceneObject light)
    {
        var view = new MenuLootboxView { Root = UiRect.At(Anchor.Bottom, size, new(0, -PivotDepth)), Image = new() { KeepsAspect = true, CatchesPointer = false }, Light = light };
        view.Root.Pivot = new(0.5f, -PivotDepth / size.Y);
        _ = new SceneObject("box") { view.Root, view, view.Image };
        return view;
    }
}
