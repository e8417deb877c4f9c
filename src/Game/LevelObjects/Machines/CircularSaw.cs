using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Machines;

/// <summary>It cuts figures and brakes whatever touches it. Its teeth carry along what lies on them: to the right, unless it is mirrored.</summary>
public class CircularSaw : Component, IContactListener
{
    const float RotationSpeed = 800;

    /// <summary>The share of its speed that leaves with whoever touches it, and the most, in metres a second.</summary>
    const float ReboundFactor = 0.5f, MaxReboundSpeed = 2;

    /// <summary>With which the teeth pull, in m/s².</summary>
    const float TeethAcceleration = 400;

    /// <summary>How fast it seems to turn while it cuts.</summary>
    const float SpeedUnderLoad = 0.45f;

    /// <summary>To each limb that touches it, a second.</summary>
    public float damage;

    /// <summary>In game seconds: for so long it goes on cutting to the ear.</summary>
    public float sawSoundDelay = 1;
    public AudioSource audioSource;

    /// <summary>Who makes it sound as if it cut.</summary>
    public LayerSet audioPlayMask;
    public SpeedSound Whine;
    public SceneObject Blade;

    /// <summary>From whatever isn't flesh.</summary>
    public Particles Sparks;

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
        Whine.Speed = IsCutting ? SpeedUnderLoad : 1;
        Blade.LocalAngle -= RotationSpeed * Whine.Speed * Clock.Delta;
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

    /// <param name="velocity">As the saw sees it.</param>
    void Brake(Body body, Vector2 velocity, ContactPoint point) =>
        body.Velocity = GetVelocityAt(point) + Geometry.Normalize(velocity) * Math.Min(velocity.Length() * ReboundFactor, MaxReboundSpeed);

    /// <summary>It may be fixed to something that moves.</summary>
    Vector2 GetVelocityAt(ContactPoint point) => GetInParents<Body>()?.VelocityAt(point.Position) ?? default;

    static Vector2 Reflect(Vector2 velocity, Vector2 normal) => velocity - 2 * Math.Min(0, Vector2.Dot(velocity, normal)) * normal;

    /// <summary>Where its teeth go.</summary>
    Vector2 GetTeethDirection(ContactPoint point) => new Vector2(-point.Normal.Y, point.Normal.X) * (Object.Mirrored ? -1 : 1);

    void EmitSparks(ContactPoint point)
    {
        (Sparks.Object.Position, Sparks.Object.Angle) = (point.Position, Geometry.AngleOf(GetTeethDirection(point)));
        Sparks.Play();   // it looks for the ground there
        Sparks.Emit(4);
    }
}
