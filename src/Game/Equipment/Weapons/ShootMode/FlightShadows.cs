namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Pale shadows behind a figure that hardly moves while time is slow: they show where it is thrown. They go as time comes back.</summary>
[Order(1)]
public class FlightShadows : Component
{
    const int Count = 2;

    /// <summary>Behind the figure and before the ground.</summary>
    const int Order = -50;

    /// <summary>In game seconds of its flight.</summary>
    const float Apart = 0.08f;

    /// <summary>Of the nearest; the next one has half of it.</summary>
    const float Opacity = 0.4f;

    /// <summary>The share of the way to the other side that they cover in a real second, at its start, when a recoil has turned the flight round.</summary>
    const float SwingSpeed = 8;

    static readonly LayerSet Ground = Layers.Set("ground");

    public SController controller;

    readonly SpriteVisual[] _limbs = [.. Enumerable.Range(0, Count * SUtils.limbsCount).Select(static _ => new SpriteVisual { Order = Order })];
    Vector2 _speed;

    protected override void OnCreated()
    {
        _speed = controller.physicsController.GetMeanVelocity();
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
        _speed = Vector2.Lerp(_speed, controller.physicsController.GetMeanVelocity(), Math.Min(1, SwingSpeed * Clock.RealDelta));
        ISLimb[] seen = controller.GetVisibleLimbs().GetLimbs();
        for (int i = 0; i < _limbs.Length; i++)
        {
            int behind = 1 + i / SUtils.limbsCount;
            SpriteVisual limb = seen[i % SUtils.limbsCount].GetGraphics();
            _limbs[i].Sprite = limb.Sprite;
            _limbs[i].Color = Paint.Cream with { A = Opacity / behind * (1 - scale) };
            Vector2 from = limb.Object.Position, way = -_speed * Apart * behind;
            _limbs[i].Enabled = !Physics.Raycast(from, way, way.Length(), Ground, out _);   // whoever has just taken off wasn't in it
            _limbs[i].Object.LocalTransform = new(from + way, limb.Object.Angle, limb.Object.Mirrored, Vector2.One);
        }
    }
}
