using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Weapons.Special;

public class SpecialWeaponTests
{
    /// <summary>His own speed counts, but nothing is thrown faster than the weapon may. It never hits him.</summary>
    [Theory]
    [InlineData(0, 18)]
    [InlineData(5, 23)]
    [InlineData(40, 30)]
    public void What_is_thrown_has_the_speed_of_who_throws_it(float own, float expected)
    {
        using Play play = Figures.Yard();
        SController thrower = Figures.AddEnemy(0, 100);
        thrower.physicsController.AddVelocityToAllLimbs(new(own, 0));
        Hold<LauncherWeapon>("Snowball_0", thrower).Shoot();
        Assert.Equal(expected, Scenes.First<LauncherProjectile>()!.Rigidbody.Velocity.Length(), 0.1f);
        play.Wait(0.1);
        Assert.Null(Scenes.First<LauncherProjectile>()!.Get<WeldJoint>());
    }

    /// <summary>An enemy has to fire it again and again.</summary>
    [Fact]
    public void A_flame_burns_while_an_enemy_fires_but_never_him()
    {
        using Play play = Figures.Yard();
        SController holder = Figures.AddEnemy(-10), victim = Figures.AddEnemy(-8);
        var flamethrower = Hold<FlamethrowerWeapon>("Flamethrower_0", holder);
        flamethrower.raycastMask = SWeapon.PlayersTargets;
        play.Wait(0.5);
        Assert.False(victim.Burns());
        for (int i = 0; i < 5; i++)
        {
            flamethrower.Shoot();
            play.Wait(0.15);
            Assert.True(flamethrower.fireArea.Enabled);
        }
        Assert.True(victim.Burns());
        Assert.False(holder.Burns());
        play.Wait(0.5);
        Assert.False(flamethrower.fireArea.Enabled);
    }

    /// <summary>Whoever stands behind it is safe from what flies.</summary>
    [Theory]
    [InlineData("Snowball_0")]
    [InlineData("Crossbow_1")]
    public void A_barrel_that_sticks_through_a_wall_shoots_into_the_wall(string weapon)
    {
        using Play play = Figures.Yard();
        SController holder = Figures.AddEnemy(-10), victim = Figures.AddEnemy(-7.5f);
        Scenes.Active.Add(new SceneObject("wall", at: new(-9.3f, 1), layer: "ground") { new Collider(Shape.Box(0.1f, 6)) });
        play.Frames(1);
        SWeapon held = Hold<SWeapon>(weapon, holder);
        Assert.True(held.shootPoint.Position.X > -9.2f);
        held.Shoot();
        play.Wait(1);
        Assert.False(victim.isHeld);
        PoolObject thrown = Scenes.First<LauncherProjectile>() ?? (PoolObject)Scenes.First<BulletTrail_Bolt>()!;
        Assert.InRange(thrown.Object.Position.X, -10, -9.2f);
    }

    /// <summary>Also from a muzzle that is through it already.</summary>
    [Theory]
    [InlineData(-9.3f)]
    [InlineData(-8.4f)]
    public void Nobody_burns_behind_a_wall(float wall)
    {
        using Play play = Figures.Yard();
        SController holder = Figures.AddEnemy(-10), victim = Figures.AddEnemy(-7.5f);
        Scenes.Active.Add(new SceneObject("wall", at: new(wall, 1), layer: "ground") { new Collider(Shape.Box(0.1f, 6)) });
        var flamethrower = Hold<FlamethrowerWeapon>("Flamethrower_0", holder);
        flamethrower.raycastMask = SWeapon.PlayersTargets;
        for (int i = 0; i < 5; i++)
        {
            flamethrower.Shoot();
            play.Wait(0.15);
        }
        Assert.True(flamethrower.fireArea.Enabled);
        Assert.False(victim.Burns());
    }

    /// <summary>He lets go of time with the shot, except with snow, of which he may hang as much in the air as he likes.</summary>
    [Theory]
    [InlineData("Bazooka_0", true, true)]
    [InlineData("Grenade_Launcher_0", true, false)]
    [InlineData("Flare_Gun_0", true, false)]
    [InlineData("Snowball_0", false, false)]
    [InlineData("Flamethrower_0", false, false)]
    [InlineData("Crossbow_1", false, false)]
    public void The_player_may_watch_his_shot_arrive(string weapon, bool letsGo, bool isWatched)
    {
        using Play play = Playing.Open();
        GameSystem.inst.CurrentLevelInfo.Inventory.ForcedWeapon = new(true, Enum.Parse<WeaponType>(weapon));
        Playing.Fly(play);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        SPlayer.instance.weapons.currentWeapon!.Shoot();
        play.Frames(3);
        Assert.Equal(letsGo, SPlayer.instance.weapons.state == SWeaponControllerState.none);
        Assert.Equal(isWatched, !CameraFollow.inst!.TempTaskStoped());
    }

    /// <summary>It is empty on its way to his hip, where he loads it.</summary>
    [Fact]
    public void One_sees_whether_a_rocket_lies_in_the_bazooka()
    {
        using Play play = Playing.Open();
        WeaponCommands.Take("Bazooka_0", "None");
        Playing.Fly(play);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        SWeapon drawn = SPlayer.instance.weapons.currentWeapon!;
        Assert.Equal(Picture(""), PictureOf(drawn));
        drawn.Shoot();
        play.Frames(2);
        SWeapon carried = SPlayer.instance.weapons.carriedWeapon.WeaponObject!.Get<SWeapon>()!;
        Assert.Equal(Picture("-spent"), PictureOf(carried));
        play.Wait(0.5);
        Assert.Equal(Picture(""), PictureOf(carried));

        static Sprite? PictureOf(SWeapon weapon) => weapon.Side.Get<SpriteVisual>()!.Sprite;
        static Sprite? Picture(string state) => Assets.Get<Sprite>("Weapons/weapons#Bazooka_0" + state);
    }

    /// <summary>While time nearly stands still, each hangs in the air before the next.</summary>
    [Fact]
    public void Nobody_is_killed_by_his_own_endless_rockets()
    {
        using Play play = Playing.Open();
        Game.DataController.SetCheats(new() { Enabled = true, SuperWeapons = true });
        WeaponCommands.Take("Bazooka_0", "None");
        Playing.Fly(play);
        play.Hold(Key.F, 0.1);
        play.Wait(1);
        play.Hold(Key.Space, 2);
        var rockets = new List<BazookaBullet>();
        Scenes.All(rockets);
        Assert.Equal((SCondition.alive, true), (SPlayer.instance.controller.condition, rockets.Count > 5));
    }

    /// <summary>He points it to the right.</summary>
    static T Hold<T>(string weapon, SController holder) where T : SWeapon
    {
        var held = Assets.Get<Template>("Prefabs/Weapons/" + weapon)!.Create<T>();
        held.EquipOnStickman(holder);
        held.spreadAngle = 0;
        held.Place(holder.ikController.armsIKRoot, 0);
        held.Object.Angle = 0;
        return held;
    }
}
