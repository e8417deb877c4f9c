using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Weapons.Special;

public class SpecialWeaponTests
{
    /// <summary>The weapon limits the total speed. The projectile must not hit its thrower.</summary>
    [Theory]
    [InlineData(0, 18)]
    [InlineData(5, 23)]
    [InlineData(40, 30)]
    public void Projectiles_add_the_speed_of_their_thrower(float throwerSpeed, float expected)
    {
        using Play play = Figures.OpenSandbox();
        SController thrower = Figures.AddEnemy(0, 100);
        thrower.physicsController.AddVelocityToAllLimbs(new(throwerSpeed, 0));
        GiveWeapon<LauncherWeapon>("Snowball_0", thrower).Shoot();
        Assert.Equal(expected, Scenes.First<LauncherProjectile>()!.Rigidbody.Velocity.Length(), 0.1f);
        play.Wait(0.1);
        Assert.Null(Scenes.First<LauncherProjectile>()!.Get<WeldJoint>());
    }

    /// <summary>The flames must not burn the enemy holding the weapon.</summary>
    [Fact]
    public void Flamethrowers_of_enemies_only_burn_while_firing()
    {
        using Play play = Figures.OpenSandbox();
        SController holder = Figures.AddEnemy(-10), victim = Figures.AddEnemy(-8);
        var flamethrower = GiveWeapon<FlamethrowerWeapon>("Flamethrower_0", holder);
        flamethrower.raycastMask = SWeapon.PlayerTargetLayers;
        play.Wait(0.5);
        Assert.False(victim.IsBurning());
        for (int i = 0; i < 5; i++)
        {
            flamethrower.Shoot();
            play.Wait(0.15);
            Assert.True(flamethrower.fireArea.Enabled);
        }
        Assert.True(victim.IsBurning());
        Assert.False(holder.IsBurning());
        play.Wait(0.5);
        Assert.False(flamethrower.fireArea.Enabled);
    }

    /// <summary>Projectiles must not reach figures on the other side.</summary>
    [Theory]
    [InlineData("Snowball_0")]
    [InlineData("Crossbow_1")]
    public void Barrels_stuck_in_a_wall_shoot_into_it(string weapon)
    {
        using Play play = Figures.OpenSandbox();
        SController holder = Figures.AddEnemy(-10), victim = Figures.AddEnemy(-7.5f);
        Scenes.Active.Add(new SceneObject("wall", position: new(-9.3f, 1), layer: "ground") { new Collider(Shape.Box(0.1f, 6)) });
        play.Frames(1);
        SWeapon held = GiveWeapon<SWeapon>(weapon, holder);
        Assert.True(held.shootPoint.Position.X > -9.2f);
        held.Shoot();
        play.Wait(1);
        Assert.False(victim.isImmobilized);
        PoolObject thrown = Scenes.First<LauncherProjectile>() ?? (PoolObject)Scenes.First<BulletTrail_Bolt>()!;
        Assert.InRange(thrown.Object.Position.X, -10, -9.2f);
    }

    /// <summary>In the first case, the muzzle is already on the other side of the wall.</summary>
    [Theory]
    [InlineData(-9.3f)]
    [InlineData(-8.4f)]
    public void Flames_do_not_pass_through_walls(float wall)
    {
        using Play play = Figures.OpenSandbox();
        SController holder = Figures.AddEnemy(-10), victim = Figures.AddEnemy(-7.5f);
        Scenes.Active.Add(new SceneObject("wall", position: new(wall, 1), layer: "ground") { new Collider(Shape.Box(0.1f, 6)) });
        var flamethrower = GiveWeapon<FlamethrowerWeapon>("Flamethrower_0", holder);
        flamethrower.raycastMask = SWeapon.PlayerTargetLayers;
        for (int i = 0; i < 5; i++)
        {
            flamethrower.Shoot();
            play.Wait(0.15);
        }
        Assert.True(flamethrower.fireArea.Enabled);
        Assert.False(victim.IsBurning());
    }

    /// <summary>Putting the weapon away ends the slow motion. The camera only follows rockets.</summary>
    [Theory]
    [InlineData("Bazooka_0", true, true)]
    [InlineData("Grenade_Launcher_0", true, false)]
    [InlineData("Flare_Gun_0", true, false)]
    [InlineData("Snowball_0", false, false)]
    [InlineData("Flamethrower_0", false, false)]
    [InlineData("Crossbow_1", false, false)]
    public void Some_weapons_are_put_away_after_a_shot(string weapon, bool isPutAway, bool isFollowed)
    {
        using Play play = TestLevel.Open();
        GameSystem.inst.CurrentLevelInfo.Inventory.ForcedWeapon = new(true, Enum.Parse<WeaponType>(weapon));
        TestLevel.LaunchPlayer(play);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        SPlayer.instance.weapons.currentWeapon!.Shoot();
        play.Frames(3);
        Assert.Equal(isPutAway, SPlayer.instance.weapons.state == SWeaponControllerState.none);
        Assert.Equal(isFollowed, !CameraFollow.inst!.TempTaskStoped());
    }

    /// <summary>The bazooka must look empty on its way back to the hip, and loaded once it's there.</summary>
    [Fact]
    public void Bazookas_show_whether_they_are_loaded()
    {
        using Play play = TestLevel.Open();
        WeaponCommands.Take("Bazooka_0", "None");
        TestLevel.LaunchPlayer(play);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        SWeapon drawn = SPlayer.instance.weapons.currentWeapon!;
        Assert.Equal(GetExpectedSprite(""), GetSprite(drawn));
        drawn.Shoot();
        play.Frames(2);
        SWeapon carried = SPlayer.instance.weapons.carriedWeapon.WeaponObject!.Get<SWeapon>()!;
        Assert.Equal(GetExpectedSprite("-spent"), GetSprite(carried));
        play.Wait(0.5);
        Assert.Equal(GetExpectedSprite(""), GetSprite(carried));

        static Sprite? GetSprite(SWeapon weapon) => weapon.MirroredPart.Get<SpriteVisual>()!.Sprite;
        static Sprite? GetExpectedSprite(string state) => Assets.Get<Sprite>("Weapons/weapons#Bazooka_0" + state);
    }

    /// <summary>In slow motion, each rocket gets in the way of the next.</summary>
    [Fact]
    public void Rapid_fire_rockets_do_not_kill_their_shooter()
    {
        using Play play = TestLevel.Open();
        Game.DataController.SetCheats(new() { Enabled = true, SuperWeapons = true });
        WeaponCommands.Take("Bazooka_0", "None");
        TestLevel.LaunchPlayer(play);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        play.Hold(Key.Space, 2);
        var rockets = new List<BazookaBullet>();
        Scenes.All(rockets);
        Assert.Equal((SCondition.alive, true), (SPlayer.instance.controller.condition, rockets.Count > 5));
    }

    /// <summary>Gives the figure a weapon that points to the right.</summary>
    static T GiveWeapon<T>(string weapon, SController holder) where T : SWeapon
    {
        var held = Assets.Get<Template>("Prefabs/Weapons/" + weapon)!.Create<T>();
        held.EquipOnStickman(holder);
        held.spreadAngle = 0;
        held.PlaceInHands(holder.ikController.armsIKRoot, 0);
        held.Object.Angle = 0;
        return held;
    }
}
