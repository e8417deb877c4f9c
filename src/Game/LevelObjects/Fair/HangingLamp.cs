using Mirevale.Gameplay;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Fair;

/// <summary>Lanterns on a heavy beam. Whatever hits them or their rope, they come down. Their origin is where the rope is tied.</summary>
public class HangingLamp : Component, IDamagable, IContactListener
{
    const int Order = -35;
    const float RopeLength = 2.4f;

    /// <summary>In metres a second: slower it crushes nobody.</summary>
    const float Crushing = 3;

    /// <summary>In game seconds, until it has fallen to pieces.</summary>
    const float FallTime = 1.7f;

    public Body Weight;
    public SceneObject Rope;
    public AudioSource Sound;

    public void TakeDamage(DamageArgs args) => Fall();

    public void ContactBegan(Contact contact)
    {
        if (Weight.Kinematic)
            Fall();
        else if (Weight.Velocity.Length() > Crushing && contact.OtherBody?.Above<SController>() is { IsPlayer: false, condition: SCondition.alive } victim)
            victim.Die();
    }

    void Fall()
    {
        if (!Weight.Kinematic)
            return;
        Rope.Active = Weight.Kinematic = false;
        Sound.Play();
        this.Wait(() =>
        {
            FX.Particle("Wood", Object.ToWorld(new(0, -1)), 0);
            Object.Active = false;
        }, FallTime);
    }

    [Template("Prefabs/LevelObjects/HangingLamp")]
    static SceneObject Build()
    {
        var lamp = new HangingLamp
        {
            Weight = new() { Kinematic = true, Mass = 80 },
            Rope = new("rope", at: new(0, RopeLength)) { LevelParts.Picture("Props/birthday#rope", Order - 1), new Collider(Shape.Box(0.3f, RopeLength, new(0, -RopeLength / 2))) },
            Sound = LevelParts.Sound("Audio/Campaign#bough"),
        };
        return new("HangingLamp")
        {
            new SceneObject("beam", at: new(0, -RopeLength))
            {
                lamp, lamp.Weight, lamp.Sound, lamp.Rope, new Collider(Shape.Box(2.5f, 1.1f, new(0, -1.35f))), LevelParts.Picture("Props/birthday#lamp", Order), LevelParts.Knock("HitWood"),
            },
        };
    }
}
