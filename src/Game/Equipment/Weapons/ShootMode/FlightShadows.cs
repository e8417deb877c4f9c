namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Pale shadows behind a figure that hardly moves while time is slow: they show where it is thrown. They go as time comes back.</summary>
[Order(1)]
public class FlightShadows : Component
{
    const int Count = 2;

    /// <summary>Behind the figure and before the ground.</summary>
    const int Order = -50;

    /// <summary>In game seconds of its flight.</summary>
    const float TimeSpacing = 0.08f;

    /// <summary>Of the nearest; the next one has half of it.</summary>
    const float Opacity = 0.4f;

    /// <summary>The share of the way to the other side that they cover in a real second, at its start, when a recoil has turned the flight round.</summary>
    const float SwingSpeed = 8;

    static readonly LayerSet Ground = Layers.Set("ground");

    public SController controller;

    readonly SpriteVisual[] _limbs = [.. Enumerable.Range(0, Count * SUtils.limbsCount).Select(static _ => new SpriteVisual { Order = Order })];
    Vector2 _velocity;

    protected override void OnCreated()
    {
        _velocity = controller.physicsController.GetMeanVelocity();
        foreach (SpriteVisual limb in _limbs)
            Object.Add(new SceneObject("shadow") { limb });
    }

    protected override void OnLateFrame()
    {
        if (Clock.SlowMotionScale is not { } scale)
        {
            Object.Destroy();
            return;
        }
        _velocity = Vector2.Lerp(_velocity, controller.physicsController.GetMeanVelocity(), Math.Min(1, SwingSpeed * Clock.RealDelta));
        ISLimb[] visibleLimbs = controller.GetVisibleLimbs().GetLimbs();
        for (int i = 0; i < _limbs.Length; i++)
        {
            int shadowNumber = 1 + i / SUtils.limbsCount;
            SpriteVisual limb = visibleLimbs[i % SUtils.limbsCount].GetGraphics();
            _limbs[i].Sprite = limb.Sprite;
            _limbs[i].Color = Palette.Cream with { A = Opacity / shadowNumber * (1 - scale) };
            Vector2 from = limb.Object.Position, offset = -_velocity * TimeSpacing * shadowNumber;
            _limbs[i].Enabled = !Physics.Raycast(from, offset, offset.Length(), Ground, out _);   // whoever has just taken off wasn't in it
            _limbs[i].Object.LocalTransform = new(from + offset, limb.Object.Angle, limb.Object.Mirrored, Vector2.One);
        }
    }
}
