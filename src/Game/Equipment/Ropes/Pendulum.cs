using Korvo.Audio;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Ropes;

/// <summary>Makes a figure swing on a rope, and lets the player steer to swing higher. The rope shortens instead of going slack, which turns the figure's speed into swing.</summary>
public class Pendulum : Component
{
    const float MinRopeLength = 3;   // metres; taking up slack never makes the rope shorter than this
    const float SwingForce = 8,   // newtons per m/s
        MinPushSpeed = 3,   // m/s; slower figures are pushed as hard as if they were this fast
        MaxPushSpeed = 12;   // m/s

    /// <summary>How far below the anchor the highest point of a swing has to stay, as a fraction of the rope's length. Any higher, and the rope would go slack.</summary>
    const float Headroom = 0.2f;
    const float PayOutSpeed = 1.5f;   // m/s at which the rope returns to its full length after taking up slack
    const float MinCreakSpeed = 4;   // m/s at the lowest point

    float _length, _lastOffsetX;

    public Body Body;
    public float AlignmentStiffness;   // N·m per radian, for aligning the figure with the rope

    /// <summary>Whether the rope gets shorter instead of going slack.</summary>
    public bool TakesUpSlack = true;

    /// <summary>Plays when the figure swings through the lowest point at high speed.</summary>
    public AudioInfoSO? CreakSound;

    /// <summary>The rope's full length in metres. The rope is temporarily shorter after taking up slack.</summary>
    public float Length
    {
        get => _length;
        set => Rope!.Length = _length = value;
    }

    public SPController? Figure { get; private set; }
    public TetherJoint? Rope { get; private set; }

    /// <summary>The anchor's position in world space.</summary>
    public Vector2 Anchor => Rope!.OtherBody.Exists() ? Rope.OtherBody.Object.ToWorld(Rope.OtherAnchor) : Rope.OtherAnchor;

    /// <summary>Attaches the figure at its current distance from the anchor. If this is less than `minLength`, the figure slides down until it's that far away.</summary>
    public void AttachRope(TetherJoint rope, SPController figure, float minLength = 0)
    {
        (Figure, Rope) = (figure, rope);
        rope.Bounce = 0;
        Length = Vector2.Distance(Object.ToWorld(rope.Anchor), Anchor);
        _length = MathF.Max(_length, minLength);
    }

    public void DetachRope()
    {
        SetCameraSwing(null);
        (Figure, Rope) = (null, null);
    }

    protected override void OnDestroyed() => DetachRope();

    protected override void OnLateFrame()
    {
        if (Rope.Exists())
            SetCameraSwing(new(Anchor, _length));
    }

    protected override void OnFixedStep()
    {
        if (!Rope.Exists())
            return;
        Vector2 offset = Object.Position - Anchor;
        if (TakesUpSlack)
            Rope.Length = MathF.Min(MathF.Min(Rope.Length, MathF.Max(offset.Length(), MinRopeLength)) + PayOutSpeed * Clock.Step, _length);
        Vector2 velocity = Figure!.GetRootVelocity();
        if (velocity.X * Figure.Controller.torqueInput > 0 && velocity.LengthSquared() / 2 < Physics.Gravity.Y * (offset.Y + Headroom * offset.Length()))
            Body.AddForce(Geometry.Normalize(velocity) * SwingForce * Math.Clamp(velocity.Length(), MinPushSpeed, MaxPushSpeed));
        AlignWithRope(offset);
        if (offset.X * _lastOffsetX < 0 && velocity.Length() > MinCreakSpeed && CreakSound != null)
            AudioManager.Instance.PlayAt(CreakSound, Anchor);
        _lastOffsetX = offset.X;
    }

    /// <summary>Aligns the figure with the rope so it doesn't dangle. Does nothing if the figure is close to the anchor, because the figure would spin itself to death.</summary>
    void AlignWithRope(Vector2 ropeVector)
    {
        if (ropeVector.Length() < Rope!.Length / 2)
            return;
        float swingSpin = Vector2.Cross(ropeVector, Body.Velocity) / ropeVector.LengthSquared();
        for (int spine = 0; spine < 3; spine++)
        {
            Body body = Figure!.physicsLimbs[spine].rb;
            float lean = float.DegreesToRadians(Geometry.NormalizeAngle(Geometry.AngleOf(-ropeVector) - Geometry.AngleOf(body.Object.Up)));
            body.AddTorque((AlignmentStiffness * lean - AlignmentStiffness / 2 * (body.Spin - swingSpin)) / 3);
        }
    }

    void SetCameraSwing(SwingView? view)
    {
        if (Figure?.Controller.IsPlayer == true && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.Swing = view;
    }
}
