using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Machines;

/// <summary>Cuts figures and slows down everything that touches it. Objects on top are dragged to the right by its teeth, or to the left if the saw is mirrored.</summary>
public class CircularSaw : Component, IContactListener
{
    const float RotationSpeed = 800;   // degrees per second
    const float ReboundFactor = 0.5f,   // fraction of its speed an object keeps when it bounces off the saw
        MaxReboundSpeed = 2;   // m/s
    const float TeethAcceleration = 400;   // m/s²
    const float SpeedUnderLoad = 0.45f;   // fraction of the normal speed, while cutting

    public float damage;   // per second, to each limb that touches the saw
    public float sawSoundDelay = 1;   // seconds the cutting sound continues after the last contact
    public AudioSource audioSource;
    public LayerSet audioPlayMask;   // layers that trigger the cutting sound
    public SpeedSound WhineSound;
    public SceneObject Blade;
    public Particles Sparks;   // appear when the saw cuts anything but figures

    double sawSoundDisableTime = double.MinValue;

    bool IsCutting => Clock.Now <= sawSoundDisableTime + sawSoundDelay;

    public void ContactBegan(Contact contact)
    {
        if (contact is { OtherBody: { Kinematic: false } body, Points: [var point, ..] })
            Brake(body, Reflect(body.VelocityBeforeStep - GetVelocityAt(point), -point.Normal), point);
        Cut(contact);
    }

    public void ContactStays(Contact contact)
    {
        if (contact is { OtherBody: { Kinematic: false } body, Points: [var point, ..] })
        {
            Brake(body, body.Velocity - GetVelocityAt(point), point);
            body.AddForce(GetTeethDirection(point) * TeethAcceleration, ForceKind.Acceleration);
        }
        Cut(contact);
    }

    protected override void OnCreated() => audioSource.Loop = true;

    protected override void OnFrame()
    {
        audioSource.Mute = !IsCutting;
        NearbyLoop.UpdatePlayback(audioSource, shouldPlay: !audioSource.Mute);
        WhineSound.Speed = IsCutting ? SpeedUnderLoad : 1;
        Blade.LocalAngle -= RotationSpeed * WhineSound.Speed * Clock.Delta;
    }

    void Cut(Contact contact)
    {
        if (contact.OtherBody != null && audioPlayMask.Has(contact.Other.Object.Layer))
            sawSoundDisableTime = Clock.Now;
        if (contact.Other.Get<SPhysicsLimb>() is { } limb)
            limb.TakeDamage(new CutDamageArgs { c = contact, damage = damage * Clock.Delta });
        else if (contact is { OtherBody: not null, Points: [var point, ..] })
            EmitSparks(point);
    }

    /// <param name="velocity">The body's velocity, relative to the saw.</param>
    void Brake(Body body, Vector2 velocity, ContactPoint point) =>
        body.Velocity = GetVelocityAt(point) + Geometry.Normalize(velocity) * Math.Min(velocity.Length() * ReboundFactor, MaxReboundSpeed);

    /// <summary>Returns the velocity of a point on the saw, which may be mounted on something that moves.</summary>
    Vector2 GetVelocityAt(ContactPoint point) => GetInParents<Body>()?.VelocityAt(point.Position) ?? default;

    static Vector2 Reflect(Vector2 velocity, Vector2 normal) => velocity - 2 * Math.Min(0, Vector2.Dot(velocity, normal)) * normal;

    Vector2 GetTeethDirection(ContactPoint point) => new Vector2(-point.Normal.Y, point.Normal.X) * (Object.Mirrored ? -1 : 1);

    void EmitSparks(ContactPoint point)
    {
        (Sparks.Object.Position, Sparks.Object.Angle) = (point.Position, Geometry.AngleOf(GetTeethDirection(point)));
        Sparks.Play();   // also finds the ground below the sparks' new position
        Sparks.Emit(4);
    }
}
