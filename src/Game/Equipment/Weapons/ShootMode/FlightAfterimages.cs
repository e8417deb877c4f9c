namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Pale shadows behind a figure that show which way it's flying during slow motion. They fade as time speeds up again.</summary>
[Order(1)]
public class FlightAfterimages : Component
{
    const int Count = 2;
    const int Order = -50;   // behind the figure, in front of the ground
    const float TimeSpacing = 0.08f;   // seconds of flight between two shadows
    const float Opacity = 0.4f;   // opacity of the first shadow; the second is half as visible
    const float FollowRate = 8;   // per second (real time); how quickly the shadows follow a change of direction, e.g. after a recoil

    static readonly LayerSet Ground = Layers.CreateSet("ground");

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
        _velocity = Vector2.Lerp(_velocity, controller.physicsController.GetMeanVelocity(), Math.Min(1, FollowRate * Clock.RealDelta));
        ISLimb[] visibleLimbs = controller.GetVisibleLimbs().GetLimbs();
        for (int i = 0; i < _limbs.Length; i++)
        {
            int shadowNumber = 1 + i / SUtils.limbsCount;
            SpriteVisual limb = visibleLimbs[i % SUtils.limbsCount].GetGraphics();
            _limbs[i].Sprite = limb.Sprite;
            _limbs[i].Color = Palette.Cream with { A = Opacity / shadowNumber * (1 - scale) };
            Vector2 limbPosition = limb.Object.Position, offset = -_velocity * TimeSpacing * shadowNumber;
            _limbs[i].Enabled = !Physics.Raycast(limbPosition, offset, offset.Length(), Ground, out _);   // no shadows inside the ground
            _limbs[i].Object.LocalTransform = new(limbPosition + offset, limb.Object.Angle, limb.Object.Mirrored, Vector2.One);
        }
    }
}
