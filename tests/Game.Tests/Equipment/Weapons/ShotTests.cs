using Korvo.Ropes;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Trails;

namespace Mirevale.Tests.Equipment.Weapons;

public class ShotTests
{
    const float Height = 50;   // metres; well clear of the ground

    [Theory]
    [InlineData(0.001f, 10f)]
    [InlineData(7.5f, 7.5f)]
    [InlineData(14.999f, 5f)]
    [InlineData(16, null)]
    public void Bullets_do_less_damage_with_distance(float distance, float? damage)
    {
        using Play play = Figures.OpenSandbox();
        TargetBoard near = TargetBoard.Add(distance, Height), behind = TargetBoard.Add(distance + 0.5f, Height);
        PlaceWeapon(new RifleWeapon(), 0, Height).Shoot();
        Assert.Equal(damage is { } damageTaken ? [damageTaken] : [], near.DamageTaken.Select(static amount => MathF.Round(amount, 2)));
        Assert.Empty(behind.DamageTaken);
    }

    [Theory]
    [InlineData(4, new[] { 2.5f, 1.25f, 0.625f, 0.3125f })]
    [InlineData(2, new[] { 2.5f, 1.25f, 0, 0 })]
    [InlineData(0, new[] { 0f, 0, 0, 0 })]
    public void Pellets_lose_damage_with_each_figure_they_hit(int penetration, float[] expected)
    {
        using Play play = Figures.OpenSandbox();
        float[] damageTaken = new float[4];
        for (int i = 0; i < 4; i++)
        {
            int index = i;
            Figures.AddEnemy(10 + 1.5f * i).OnLimbDamageEvent += (_, args, _) => damageTaken[index] += args.damage;
        }
        TargetBoard between = TargetBoard.Add(10.8f, 1), wall = TargetBoard.Add(17, 1, "ground"), behind = TargetBoard.Add(18, 1);
        play.Frames(1);
        PlaceWeapon(new ShotgunWeapon { bulletsSplitCount = 1, damage = 2.5f, penetration = penetration, penetrationFactor = 0.5f, damageReductionPercent = 0 }, 8, 1.2f).Shoot();
        Assert.Equal(expected, damageTaken);
        Assert.Equal(penetration > 0, between.DamageTaken.Count == 1);
        Assert.Empty(wall.DamageTaken.Concat(behind.DamageTaken));
    }

    /// <summary>Shots must start at the shooter's chest, even if the shooter has just been thrown somewhere else.</summary>
    [Theory]
    [InlineData("ground")]
    [InlineData("Default")]
    public void Barrels_stuck_in_an_object_shoot_into_it(string layer)
    {
        using Play play = Figures.OpenSandbox();
        SController holder = Figures.AddEnemy(4);
        foreach (SPhysicsLimb limb in holder.physicsController.physicsLimbs)
            limb.t.Position += new Vector2(6, 0);
        TargetBoard near = TargetBoard.Add(10.4f, 1, layer), behind = TargetBoard.Add(12, 1);
        play.Frames(1);
        SWeapon rifle = PlaceWeapon(new RifleWeapon(), 11, 1.2f);
        rifle.EquipOnStickman(holder);
        rifle.shootPoint.Position = new(11, 1.2f);
        rifle.Shoot();
        Assert.Equal([10], near.DamageTaken);
        Assert.Empty(behind.DamageTaken);
    }

    /// <summary>On a slope, the rear of the jeep can be between the driver and their pursuers.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_driver_can_shoot_through_a_jeep(bool isDriver)
    {
        using Play play = Figures.OpenSandbox();
        var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<CarVehicle>();
        jeep.Object.Position = new(0, Height);
        TargetBoard behind = TargetBoard.Add(4, Height + 0.8f);
        SController shooter = Figures.AddPlayer(-5, Height);
        if (isDriver)
            jeep.MountStick(shooter, pose: null);
        play.Frames(1);
        SWeapon rifle = PlaceWeapon(new RifleWeapon(), 0, 0);
        rifle.EquipOnStickman(shooter);
        (rifle.shootPoint.Position, rifle.shootPoint.Angle) = (new(-3, Height + 0.8f), 0);
        rifle.Shoot();
        Assert.Equal((isDriver, isDriver), (jeep.Health == jeep.StartHealth, behind.DamageTaken.Count == 1));
    }

    /// <summary>Slanted ropes can extend behind the wall. What counts is where the shot crosses them.</summary>
    [Theory]
    [InlineData(6.1f, 6.1f, true)]
    [InlineData(2, 12, true)]
    [InlineData(-2, 20, false)]
    [InlineData(9, 9, false)]
    public void Shots_hit_ropes_in_front_of_a_wall(float upper, float lower, bool isHit)
    {
        using Play play = Figures.OpenSandbox();
        TargetBoard wall = TargetBoard.Add(8, Height, "ground");
        VerletRope rope = StretchRope(new(upper, Height + 2), new(lower, Height - 2));
        SWeapon rifle = PlaceWeapon(new RifleWeapon { damage = 8, damageReductionPercent = 0 }, 0, Height);
        rifle.Shoot();
        Assert.Equal(isHit ? (2, 0) : (10, 1), (rope.Health, wall.DamageTaken.Count));
        int initialNodeCount = rope.NodeCount;
        play.Wait(0.1);
        rifle.Shoot();
        Assert.Equal(isHit, rope.NodeCount < initialNodeCount);
    }

    /// <summary>The first few arrows each need a new object, because used ones stay where they hit something.</summary>
    [ReleaseFact]
    public void Shots_allocate_no_memory_after_warming_up()
    {
        using Play play = Figures.OpenSandbox();
        TargetBoard.Add(5, Height, "ground");
        SController holder = Figures.AddEnemy(10);
        foreach (string name in new[] { "Gun_0", "Shotgun_1", "Shotgun_New_Year", "Sniper_Rifle_1", "Laser_Gun_0", "Minigun_0", "Crossbow_0" })
        {
            SWeapon weapon = Assets.Get<Template>("Prefabs/Weapons/" + name)!.Create<SWeapon>();
            weapon.EquipOnStickman(holder);
            weapon.weaponT.SetParent(null);
            weapon.Object.Position = new(0, Height);
            weapon.shootDelay = 0;
            var bytes = new List<long>();
            for (int i = 0; i < 50; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                Assert.True(weapon.Shoot());
                bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
                play.Wait(0.1);
            }
            Assert.Equal((name, 0), (name, bytes.TakeLast(5).Min()));
            weapon.Object.Destroy();
        }
    }

    /// <summary>The shot passes a board, a rope, a figure, another rope and a second figure.</summary>
    [Theory]
    [InlineData(1, "Default", new[] { 20f, 15, 0 }, 0, 10)]
    [InlineData(2, "Default", new[] { 20f, 15, 12 }, 0, 0)]
    [InlineData(2, "ground", new[] { 20f, 0, 0 }, 10, 10)]
    public void Unheld_guns_hit_everything_until_the_shot_has_passed_enough_figures(int maxFigures, string layer, float[] damageTaken, float ropeBefore, float ropeBehind)
    {
        using Play play = Figures.OpenSandbox();
        TargetBoard board = TargetBoard.Add(0.001f, Height, layer);
        VerletRope[] ropes = [StretchRope(new(2, Height + 2), new(2, Height - 2)), StretchRope(new(7, Height + 2), new(7, Height - 2))];
        float[] figureDamage = new float[2];
        for (int i = 0; i < 2; i++)
        {
            int index = i;
            SController figure = Figures.AddPlayer(5 + 3 * i, Height);
            figure.OnLimbDamageEvent += (_, args, _) => figureDamage[index] += args.damage;
        }
        var raycaster = new WeaponRaycaster
        {
            mask = Layers.CreateSet("Default", "ground", "rope", "stickman"), maxStickmanPenetrations = maxFigures, hitPushForce = 1, damageFromDistanceCurve = new(new(0, 1), new(1, 0)),
            BulletTrailPoolPath = "Templates/Pool/BulletTrails/Bullet", bulletTrailSpeedRange = new(1000, 1000),
        };
        Scenes.Active.Add(new SceneObject("gun", position: new(0, Height)) { raycaster });
        raycaster.Shoot(new(0, Height), Vector2.UnitX);
        Assert.Equal(damageTaken, board.DamageTaken.DefaultIfEmpty().Concat(figureDamage).Select(static amount => MathF.Round(amount)));
        Assert.Equal((ropeBefore, ropeBehind), (Math.Max(0, ropes[0].Health), Math.Max(0, ropes[1].Health)));
        play.Wait(0.2);
        Assert.Equal(0.001f, Scenes.First<BulletTrail>(includeInactive: true)!.Object.Position.X);
    }

    static VerletRope StretchRope(Vector2 from, Vector2 to)
    {
        var rope = Assets.Get<Template>("Prefabs/LevelObjects/HangingRope")!.Create<VerletRope>();
        rope.Length = Vector2.Distance(from, to);
        rope.Anchors.Add(new() { T = rope.Object.Add(new SceneObject("end")), IsFixed = true });
        (rope.Anchors[0].T.Position, rope.Anchors[1].T.Position) = (from, to);
        rope.SetFromPreset(rope.Preset!);
        return rope;
    }

    static SWeapon PlaceWeapon(SWeapon weapon, float x, float y)
    {
        weapon.MirroredPart = weapon.shootPoint = new("muzzle");
        weapon.kickbackPlacement = weapon.defaultPlacement;
        weapon.maxAmmoCount = weapon.ammoCount = 1;
        Scenes.Active.Add(new SceneObject("weapon", position: new(x, y)) { weapon, weapon.shootPoint });
        return weapon;
    }
}
