using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.Tests.LevelObjects.LooseObjects;

public class HangingTests
{
    const float High = 60;

    /// <summary>At the thing itself, and at its cord.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-0.25f)]
    public void Whatever_he_shoots_with_it_falls_and_hangs_again_when_he_goes_back(float aim)
    {
        using Play play = Figures.Yard();
        SController player = Figures.AddHeldPlayer(-6, High);
        var prize = Put<HangingObject>("HungPrize", new(0, High));
        var hanging = new List<string>();
        play.Frames(1);
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.Where(static info => info.StoredWeaponName is not ("" or "None" or "Chainsaw_0")))
        {
            SWeapon weapon = Hold(player, info.StoredWeaponName, new(-1.5f, High + aim));
            for (int i = 0; i < 90 && prize.Weight.Kinematic; i++)
            {
                weapon.Shoot();
                play.Frames(1);
            }
            if (prize.Weight.Kinematic)
                hanging.Add(weapon.weaponName);
            weapon.Object.Destroy();
            EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
            play.Wait(0.1);
            Assert.Equal((info.StoredWeaponName, true, true), (info.StoredWeaponName, prize.Weight.Kinematic, prize.Cord.Active));
        }
        Assert.Empty(hanging);
    }

    [Fact]
    public void Whoever_stands_below_it_shoots_in_vain_and_is_crushed_when_the_player_flies_into_it()
    {
        using Play play = Figures.Yard();
        SController enemy = Figures.AddEnemy();
        var prize = Put<HangingObject>("HungPrize", new(0, 6));
        SWeapon gun = Hold(enemy, "Gun_0", new(0, 3));
        gun.shootPoint.Angle = 90;
        gun.Shoot();
        play.Wait(0.5);
        Assert.True(prize.Weight.Kinematic);
        Assert.Equal(SCondition.alive, enemy.condition);

        Figures.AddPlayer(-1, 5.5f).physicsController.AddVelocityToAllLimbs(new(6, 0));
        play.Until(() => enemy.condition == SCondition.dead, within: 2);
    }

    internal static SWeapon Hold(SController figure, string name, Vector2 muzzle)
    {
        SWeapon weapon = Assets.Get<Template>("Prefabs/Weapons/" + name)!.Create<SWeapon>();
        weapon.EquipOnStickman(figure);
        weapon.OnStickmanEquip();
        weapon.weaponT.SetParent(null);
        (weapon.Object.Position, weapon.Object.Angle) = (muzzle, 0);
        (weapon.shootPoint.Position, weapon.shootPoint.Angle) = (muzzle, 0);
        return weapon;
    }
}
