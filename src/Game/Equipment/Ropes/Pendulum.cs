using Korvo.Audio;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Ropes;

/// <summary>What a figure swings on. The rope takes up its own slack, so that speed becomes swing, and whoever steers in time swings higher.</summary>
public class Pendulum : Component
{
    /// <summary>In metres: nobody is pulled nearer to the anchor by his own swing.</summary>
    const float MinRopeLength = 3;

    /// <summary>Newtons for each metre per second, between the least and the most speed that counts.</summary>
    const float SwingForce = 8, MinPushSpeed = 3, MaxPushSpeed = 12;

    /// <summary>By so much of the rope's length the player's swing stays below the anchor. Higher up the rope would go slack.</summary>
    const float Headroom = 0.2f;

    /// <summary>Metres a second until the rope is as long as it shall be.</summary>
    const float PayOutSpeed = 1.5f;

    /// <summary>In metres a second: who passes below the anchor more slowly doesn't strain the rope.</summary>
    const float MinCreakSpeed = 4;

    float _length, _lastOffsetX;

    public Body Body;

    /// <summary>How firmly he hangs in line with the rope, in newton metres per radian.</summary>
    public float AlignmentStiffness;

    /// <summary>Off for what can't get shorter.</summary>
    public bool TakesUpSlack = true;

    /// <summary>Of a rope that creaks, whenever he passes below its anchor.</summary>
    public AudioInfoSO? CreakSound;

    /// <summary>What the rope can't get longer than, however he swings.</summary>
    public float Length
    {
        get => _length;
        set => Rope!.Length = _length = value;
    }

    public SPController? Figure { get; private set; }
    public TetherJoint? Rope { get; private set; }

    /// <summary>In the world.</summary>
    public Vector2 Anchor => Rope!.OtherBody.Exists() ? Rope.OtherBody.Object.ToWorld(Rope.OtherAnchor) : Rope.OtherAnchor;

    /// <summary>At the present distance. Who caught the rope higher up slides down to the least length.</summary>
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

    /// <summary>He hangs in line with the rope, and doesn't dangle. A slack one does nothing: beside its anchor he would be whirled to death.</summary>
    void AlignWithRope(Vector2 rope)
    {
        if (rope.Length() < Rope!.Length / 2)
            return;
        float swingSpin = Vector2.Cross(rope, Body.Velocity) / rope.LengthSquared();
        for (int spine = 0; spine < 3; spine++)
        {
            Body body = Figure!.physicsLimbs[spine].rb;
            float lean = float.DegreesToRadians(Geometry.NormalizeAngle(Geometry.AngleOf(-rope) - Geometry.AngleOf(body.Object.Up)));
            body.AddTorque((AlignmentStiffness * lean - AlignmentStiffness / 2 * (body.Spin - swingSpin)) / 3);
        }
    }

    void SetCameraSwing(SwingView? view)
    {
        if (Figure?.Controller.IsPlayer == true && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.Swing = view;
    }
}
