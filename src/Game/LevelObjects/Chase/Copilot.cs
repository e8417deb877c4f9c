using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The friend in the passenger seat, who is too scared to look but takes the wheel while the player shoots.</summary>
public class Copilot : Component
{
    const float SpeechDuration = 3;   // seconds

    public Sprite ScaredSprite, SteeringSprite;
    public SpriteVisual Picture;

    public void Say(string key) => Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>().Draw(new(MFormat.Localize(key), null, Picture.Object, SpeechDuration));

    protected override void OnFrame() => Picture.Sprite = SPlayer.instance is { weapons.state: SWeaponControllerState.shoot } ? SteeringSprite : ScaredSprite;
}
