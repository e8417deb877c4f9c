using Korvo.Audio;

namespace Mirevale.Effects;

/// <summary>Is heard where something hits it so hard that it would hurt a figure.</summary>
public class ImpactSounder : Component, IContactListener
{
    public float minImpactDamage;
    public AudioInfoSO audioInfo;

    /// <summary>In game seconds, for all who sound the same.</summary>
    public float soundPlayDelay = 0.25f;
    public LayerSet collisionMask = LayerSet.All;

    public void ContactBegan(Contact contact) => HandleCollision(contact);

    protected virtual void HandleCollision(Contact contact)
    {
        if (collisionMask.Has(contact.Other.Object.Layer) && PUtils.GetCollisionDamage(contact, layer: 0).Length() >= minImpactDamage)
            AudioManager.Instance.Play(audioInfo, new() { Position = contact.Points is [var hit, ..] ? hit.Position : Object.Position, IsSpatial = true, CooldownTime = soundPlayDelay });
    }
}
