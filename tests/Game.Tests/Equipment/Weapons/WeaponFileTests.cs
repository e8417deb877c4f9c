using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.Tests.Equipment.Weapons;

public class WeaponFileTests
{
    public static TheoryData<string, Action<ShotgunWeapon>> InvalidWeapons => new()
    {
        { "maxAmmoCount", static weapon => weapon.maxAmmoCount = 0 },
        { "raycastMask", static weapon => weapon.raycastMask = default },
        { "bulletTrailSpeedRange", static weapon => weapon.bulletTrailSpeedRange = default },
        { "penetration", static weapon => weapon.penetration = 0 },
        { "kickbackPlacement", static weapon => weapon.kickbackPlacement = new() { ikAnchors = [] } },
    };

    [Theory]
    [MemberData(nameof(InvalidWeapons))]
    public void Weapons_that_cannot_fire_or_do_damage_are_reported(string field, Action<ShotgunWeapon> makeInvalid)
    {
        var weapon = new ShotgunWeapon { maxAmmoCount = 2, penetration = 1 };
        Assert.Empty(weapon.Validate());
        makeInvalid(weapon);
        Assert.StartsWith(field, Assert.Single(weapon.Validate()));
    }

    /// <summary>Variants only define what's different, and share the base weapon's name.</summary>
    [Fact]
    public void Variants_inherit_from_their_base_weapon()
    {
        Loop.Begin();
        var baseWeapon = Sample("Gun_1");
        var variant = Sample("Gun_1-Nerf");
        Assert.Equal((baseWeapon.damage / 2, baseWeapon.shotDistance, baseWeapon.weaponName), (variant.damage, variant.shotDistance, variant.weaponName));
        Assert.NotEqual(baseWeapon.MirroredPart.Get<SpriteVisual>()!.Sprite, variant.MirroredPart.Get<SpriteVisual>()!.Sprite);

        static RifleWeapon Sample(string weapon) => Assets.Get<Template>("Prefabs/Weapons/" + weapon)!.Sample.Get<RifleWeapon>()!;
    }
}
