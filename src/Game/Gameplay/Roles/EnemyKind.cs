using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay.Roles;

/// <summary>The settings for one kind of enemy.</summary>
public class EnemyKind : DataAsset, IValidatable
{
    public SkinInfo? Skin;

    /// <summary>Clothes to wear instead of the skin: either a fixed outfit, or a random item from each list.</summary>
    public List<Template> Outfit = [];
    public List<List<Template>> RandomOutfit = [];

    public float HealthMultiplier = 1;

    /// <summary>The mass of the limbs relative to the player's.</summary>
    public float MassModifier = 0.5f;

    /// <summary>The <see cref="WeaponInfo.StoredWeaponName"/> of the weapon.</summary>
    public string Weapon = WeaponSpawnTemplate.None;

    public float AttackRadius = 12,   // metres
        AimingSpeed = 300;   // degrees per second, at most

    /// <summary>Speech lines that take precedence over the default ones.</summary>
    public List<EventMapping> Says = [];

    public IEnumerable<string> Validate() =>
        Weapon == WeaponSpawnTemplate.None || Assets.All<WeaponInfo>("Content/WeaponInfos").Exists(info => info.StoredWeaponName == Weapon) ? [] : [$"Weapon '{Weapon}' doesn't exist."];
}
