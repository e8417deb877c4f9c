using Korvo.Audio;

namespace Mirevale.Effects;

/// <summary>Plays a sound when something hits this object hard enough.</summary>
public class ImpactSounder : Component, IContactListener
{
    public float minImpactDamage;   // as calculated by PUtils.GetCollisionDamage
    public AudioInfoSO audioInfo;
    public float soundPlayDelay = 0.25f;   // cooldown in seconds, shared by all objects with the same sound
    public LayerSet collisionMask = LayerSet.All;

    public void ContactBegan(Contact contact) => HandleCollision(contact);

    protected virtual void HandleCollision(Contact contact)
    {
        if (collisionMask.Has(contact.Other.Object.Layer) && PUtils.GetCollisionDamage(contact, layer: 0).Length() >= minImpactDamage)
            AudioManager.Instance.Play(audioInfo, new() { Position = contact.Points is [var hit, ..] ? hit.Position : Object.Position, IsSpatial = true, CooldownTime = soundPlayDelay });
    }
}
