using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.Tests.Equipment.Weapons;

public class WeaponFileTests
{
    public static TheoryData<string, Action<ShotgunWeapon>> Duds => new()
    {
        { "maxAmmoCount", static weapon => weapon.maxAmmoCount = 0 },
        { "raycastMask", static weapon => weapon.raycastMask = default },
        { "bulletTrailSpeedRange", static weapon => weapon.bulletTrailSpeedRange = default },
        { "penetration", static weapon => weapon.penetration = 0 },
        { "kickbackPlacement", static weapon => weapon.kickbackPlacement = new() { ikAnchors = [] } },
    };

    [Theory]
    [MemberData(nameof(Duds))]
    public void The_content_check_finds_what_can_not_fire_or_hurt(string field, Action<ShotgunWeapon> spoil)
    {
        var weapon = new ShotgunWeapon { maxAmmoCount = 2, penetration = 1 };
        Assert.Empty(weapon.Validate());
        spoil(weapon);
        Assert.StartsWith(field, Assert.Single(weapon.Validate()));
    }

    /// <summary>It says only what is different, and counts as the same weapon.</summary>
    [Fact]
    public void A_variant_is_its_base_with_another_look()
    {
        Loop.Begin();
        var plain = Sample("Gun_1");
        var toy = Sample("Gun_1-Nerf");
        Assert.Equal((plain.damage / 2, plain.shotDistance, plain.weaponName), (toy.damage, toy.shotDistance, toy.weaponName));
        Assert.NotEqual(plain.Side.Get<SpriteVisual>()!.Sprite, toy.Side.Get<SpriteVisual>()!.Sprite);

        static RifleWeapon Sample(string weapon) => Assets.Get<Template>("Prefabs/Weapons/" + weapon)!.Sample.Get<RifleWeapon>()!;
    }
}
