using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay.Roles;

/// <summary>What makes one enemy differ from others.</summary>
public class EnemyKind : DataAsset, IValidatable
{
    public SkinInfo? Skin;

    /// <summary>Clothes in place of the skin, or lists to draw one from each.</summary>
    public List<Template> Outfit = [];
    public List<List<Template>> RandomOutfit = [];

    public float HealthMultiplier = 1;

    /// <summary>The weight of its limbs next to those of the player.</summary>
    public float MassModifier = 0.5f;

    /// <summary>As maps name it.</summary>
    public string Weapon = WeaponSpawnTemplate.None;

    /// <summary>Metres, and how fast it takes aim.</summary>
    public float AttackRadius = 12, AimingSpeed = 300;

    /// <summary>Where it has lines of its own.</summary>
    public List<EventMapping> Says = [];

    public IEnumerable<string> Validate() =>
        Weapon == WeaponSpawnTemplate.None || Assets.All<WeaponInfo>("Content/WeaponInfos").Exists(info => info.StoredWeaponName == Weapon) ? [] : [$"Weapon '{Weapon}' doesn't exist."];
}
