using Korvo.Audio;
using Mirevale.Maps.Properties;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>A medkit that heals the figure that uses it, and disappears.</summary>
public class MO_Heal : MO_Pickable
{
    const float MaxHealthToHeal = 0.995f;   // fraction of full health; healthier figures can't use a medkit

    public AudioInfoSO HealAudio;
    public Sprite Icon;

    bool _isUsed;

    public PropertyFloat Health { get; private set; }

    public override bool CanInteract(InteractArgs args) => !_isUsed && args.Actor is SController { healthPercent: <= MaxHealthToHeal };

    public override InteractableInfo GetInfo() => new()
    {
        InteractIcon = Icon,
        InteractText = MFormat.Localize("Interactable.Message.Medkit", FormattableString.Invariant($"+{Health.Value:F0}")),
    };

    public override InteractResult TryInteract(InteractArgs args)
    {
        if (_isUsed || args.Actor is not SController stick)
            return InteractResult.Failed();
        _isUsed = true;
        stick.AddHealth(Health.Value, new() { PlayHealCharacterSound = true });
        AudioManager.Instance.PlayAt(HealAudio, Object.Position);
        EffectsManager.Vibrate(HapticPreset.Success);
        FX.Particle("Heal_0", Object.Position, 0);
        Map.inst!.RemoveAndDestroyObject(this);
        return new() { Success = true };
    }

    protected override void OnInit()
    {
        base.OnInit();
        Health = CreateProperty(new PropertyFloat("Health", 100, PropertyLimits.GreaterThanZero));
    }
}
