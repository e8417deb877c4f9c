using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The friend in the front seat. He would rather not look, but takes the wheel while the player shoots.</summary>
public class Copilot : Component
{
    /// <summary>In real seconds.</summary>
    const float SpeechDuration = 3;

    public Sprite ScaredSprite, SteeringSprite;
    public SpriteVisual Picture;

    public void Say(string key) => Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>().Draw(new(MFormat.Localize(key), null, Picture.Object, SpeechDuration));

    protected override void OnFrame() => Picture.Sprite = SPlayer.instance is { weapons.state: SWeaponControllerState.shoot } ? SteeringSprite : ScaredSprite;
}
