using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.Tests.LevelObjects.LooseObjects;

public class HangingTests
{
    const float Altitude = 60;

    /// <summary>Weapons aim at the object itself, then at its cord.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-0.25f)]
    public void Every_weapon_can_shoot_down_a_hanging_object_and_a_restart_hangs_it_up_again(float aimOffset)
    {
        using Play play = Figures.OpenSandbox();
        SController player = Figures.AddFrozenPlayer(-6, Altitude);
        var prize = Spawn<HangingObject>("HungPrize", new(0, Altitude));
        var ineffectiveWeapons = new List<string>();
        play.Frames(1);
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.Where(static info => info.StoredWeaponName is not ("" or "None" or "Chainsaw_0")))
        {
            SWeapon weapon = HoldWeapon(player, info.StoredWeaponName, new(-1.5f, Altitude + aimOffset));
            for (int i = 0; i < 90 && prize.Weight.Kinematic; i++)
            {
                weapon.Shoot();
                play.Frames(1);
            }
            if (prize.Weight.Kinematic)
                ineffectiveWeapons.Add(weapon.weaponName);
            weapon.Object.Destroy();
            EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
            play.Wait(0.1);
            Assert.Equal((info.StoredWeaponName, true, true), (info.StoredWeaponName, prize.Weight.Kinematic, prize.Cord.Active));
        }
        Assert.Empty(ineffectiveWeapons);
    }

    [Fact]
    public void Enemies_cannot_shoot_down_a_hanging_object_but_the_player_can_drop_it_on_them()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy();
        var prize = Spawn<HangingObject>("HungPrize", new(0, 6));
        SWeapon gun = HoldWeapon(enemy, "Gun_0", new(0, 3));
        (gun.shootPoint.Angle, gun.raycastMask) = (90, SWeapon.EnemyTargetLayers);   // otherwise, the enemy would shoot itself
        play.Frames(1);
        gun.Shoot();
        play.Wait(0.5);
        Assert.True(prize.Weight.Kinematic);
        Assert.Equal(SCondition.alive, enemy.condition);

        Figures.AddPlayer(-1, 5.5f).physicsController.AddVelocityToAllLimbs(new(6, 0));
        play.Until(() => enemy.condition == SCondition.dead, within: 2);
    }

    internal static SWeapon HoldWeapon(SController figure, string weaponName, Vector2 position)
    {
        SWeapon weapon = Assets.Get<Template>("Prefabs/Weapons/" + weaponName)!.Create<SWeapon>();
        weapon.EquipOnStickman(figure);
        weapon.OnStickmanEquip();
        weapon.weaponT.SetParent(null);
        (weapon.Object.Position, weapon.Object.Angle) = (position, 0);
        (weapon.shootPoint.Position, weapon.shootPoint.Angle) = (position, 0);
        return weapon;
    }
}
