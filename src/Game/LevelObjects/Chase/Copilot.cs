using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The friend in the front seat. He would rather not look, but takes the wheel while the player shoots.</summary>
public class Copilot : Component
{
    public Sprite Scared, Steers;
    public SpriteVisual Picture;

    protected override void OnFrame() => Picture.Sprite = SPlayer.instance is { weapons.state: SWeaponControllerState.shoot } ? Steers : Scared;
}
