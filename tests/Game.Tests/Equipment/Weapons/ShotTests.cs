using Korvo.Ropes;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Trails;

namespace Mirevale.Tests.Equipment.Weapons;

public class ShotTests
{
    const float High = 50;

    [Theory]
    [InlineData(0.001f, 10f)]
    [InlineData(7.5f, 7.5f)]
    [InlineData(14.999f, 5f)]
    [InlineData(16, null)]
    public void A_bullet_loses_force_on_its_way(float distance, float? damage)
    {
        using Play play = Figures.Yard();
        Board near = Board.Add(distance, High), behind = Board.Add(distance + 0.5f, High);
        Hold(new RifleWeapon(), 0, High).Shoot();
        Assert.Equal(damage is { } taken ? [taken] : [], near.Taken.Select(static each => MathF.Round(each, 2)));
        Assert.Empty(behind.Taken);
    }

    [Theory]
    [InlineData(4, new[] { 2.5f, 1.25f, 0.625f, 0.3125f })]
    [InlineData(2, new[] { 2.5f, 1.25f, 0, 0 })]
    [InlineData(0, new[] { 0f, 0, 0, 0 })]
    public void A_pellet_goes_through_a_row_and_leaves_half_of_its_force_in_each(int penetration, float[] expected)
    {
        using Play play = Figures.Yard();
        float[] taken = new float[4];
        for (int i = 0; i < 4; i++)
        {
            int who = i;
            Figures.AddEnemy(10 + 1.5f * i).OnLimbDamageEvent += (_, args, _) => taken[who] += args.damage;
        }
        Board between = Board.Add(10.8f, 1), wall = Board.Add(17, 1, "ground"), behind = Board.Add(18, 1);
        play.Frames(1);
        Hold(new ShotgunWeapon { bulletsSplitCount = 1, damage = 2.5f, penetration = penetration, penetrationFactor = 0.5f, damageReductionPercent = 0 }, 8, 1.2f).Shoot();
        Assert.Equal(expected, taken);
        Assert.Equal(penetration > 0, between.Taken.Count == 1);
        Assert.Empty(wall.Taken.Concat(behind.Taken));
    }

    /// <summary>However near he stands, and wherever he has been thrown to before.</summary>
    [Theory]
    [InlineData("ground")]
    [InlineData("Default")]
    public void A_barrel_that_sticks_through_something_shoots_into_it(string layer)
    {
        using Play play = Figures.Yard();
        SController holder = Figures.AddEnemy(4);
        foreach (SPhysicsLimb limb in holder.physicsController.physicsLimbs)
            limb.t.Position += new Vector2(6, 0);
        Board near = Board.Add(10.4f, 1, layer), behind = Board.Add(12, 1);
        play.Frames(1);
        SWeapon rifle = Hold(new RifleWeapon(), 11, 1.2f);
        rifle.EquipOnStickman(holder);
        rifle.shootPoint.Position = new(11, 1.2f);
        rifle.Shoot();
        Assert.Equal([10], near.Taken);
        Assert.Empty(behind.Taken);
    }

    /// <summary>On a slope the tail of his jeep lies between him and whoever follows him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_whoever_sits_in_it_shoots_past_a_jeep(bool sitsInIt)
    {
        using Play play = Figures.Yard();
        var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<CarVehicle>();
        jeep.Object.Position = new(0, High);
        Board behind = Board.Add(4, High + 0.8f);
        SController shooter = Figures.AddPlayer(-5, High);
        if (sitsInIt)
            jeep.MountStick(shooter, pose: null);
        play.Frames(1);
        SWeapon rifle = Hold(new RifleWeapon(), 0, 0);
        rifle.EquipOnStickman(shooter);
        (rifle.shootPoint.Position, rifle.shootPoint.Angle) = (new(-3, High + 0.8f), 0);
        rifle.Shoot();
        Assert.Equal((sitsInIt, sitsInIt), (jeep.Health == jeep.StartHealth, behind.Taken.Count == 1));
    }

    /// <summary>A rope that hangs aslant reaches beyond the wall on both sides, but crosses the shot only in its middle.</summary>
    [Theory]
    [InlineData(6.1f, 6.1f, true)]
    [InlineData(2, 12, true)]
    [InlineData(-2, 20, false)]
    [InlineData(9, 9, false)]
    public void A_rope_is_struck_if_the_shot_meets_it_before_the_wall(float upper, float lower, bool isStruck)
    {
        using Play play = Figures.Yard();
        Board wall = Board.Add(8, High, "ground");
        VerletRope rope = Stretch(new(upper, High + 2), new(lower, High - 2));
        SWeapon rifle = Hold(new RifleWeapon { damage = 8, damageReductionPercent = 0 }, 0, High);
        rifle.Shoot();
        Assert.Equal(isStruck ? (2, 0) : (10, 1), (rope.Health, wall.Taken.Count));
        int whole = rope.NodeCount;
        play.Wait(0.1);
        rifle.Shoot();
        Assert.Equal(isStruck, rope.NodeCount < whole);
    }

    /// <summary>Arrows stay where they stick, so that each of the first needs an object of its own.</summary>
    [Fact]
    public void A_shot_leaves_no_garbage_once_warm()
    {
        using Play play = Figures.Yard();
        Board.Add(5, High, "ground");
        SController holder = Figures.AddEnemy(10);
        foreach (string name in new[] { "Gun_0", "Shotgun_1", "Shotgun_New_Year", "Sniper_Rifle_1", "Laser_Gun_0", "Minigun_0", "Crossbow_0" })
        {
            SWeapon weapon = Assets.Get<Template>("Prefabs/Weapons/" + name)!.Create<SWeapon>();
            weapon.EquipOnStickman(holder);
            weapon.weaponT.SetParent(null);
            weapon.Object.Position = new(0, High);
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

    /// <summary>A board, a rope, a figure, another rope, and a second figure behind it.</summary>
    [Theory]
    [InlineData(1, "Default", new[] { 20f, 15, 0 }, 0, 10)]
    [InlineData(2, "Default", new[] { 20f, 15, 12 }, 0, 0)]
    [InlineData(2, "ground", new[] { 20f, 0, 0 }, 10, 10)]
    public void A_ray_caster_strikes_all_on_its_way_until_it_has_gone_through_enough_figures(int figures, string layer, float[] taken, float ropeBefore, float ropeBehind)
    {
        using Play play = Figures.Yard();
        Board board = Board.Add(0.001f, High, layer);
        VerletRope[] ropes = [Stretch(new(2, High + 2), new(2, High - 2)), Stretch(new(7, High + 2), new(7, High - 2))];
        float[] figuresTaken = new float[2];
        for (int i = 0; i < 2; i++)
        {
            int who = i;
            SController figure = Figures.AddPlayer(5 + 3 * i, High);
            figure.OnLimbDamageEvent += (_, args, _) => figuresTaken[who] += args.damage;
        }
        var caster = new WeaponRaycaster
        {
            mask = Layers.Set("Default", "ground", "rope", "stickman"), maxStickmanPenetrations = figures, hitPushForce = 1, damageFromDistanceCurve = new(new(0, 1), new(1, 0)),
            BulletTrailPoolPath = "Templates/Pool/BulletTrails/Bullet", bulletTrailSpeedRange = new(1000, 1000),
        };
        Scenes.Active.Add(new SceneObject("gun", at: new(0, High)) { caster });
        caster.Shoot(new(0, High), Vector2.UnitX);
        Assert.Equal(taken, board.Taken.DefaultIfEmpty().Concat(figuresTaken).Select(static each => MathF.Round(each)));
        Assert.Equal((ropeBefore, ropeBehind), (Math.Max(0, ropes[0].Health), Math.Max(0, ropes[1].Health)));
        play.Wait(0.2);
        Assert.Equal(0.001f, Scenes.First<BulletTrail>(includeInactive: true)!.Object.Position.X);
    }

    static VerletRope Stretch(Vector2 from, Vector2 to)
    {
        var rope = Assets.Get<Template>("Prefabs/LevelObjects/HangingRope")!.Create<VerletRope>();
        rope.Length = Vector2.Distance(from, to);
        rope.Anchors.Add(new() { T = rope.Object.Add(new SceneObject("end")), IsFixed = true });
        (rope.Anchors[0].T.Position, rope.Anchors[1].T.Position) = (from, to);
        rope.SetFromPreset(rope.Preset!);
        return rope;
    }

    static SWeapon Hold(SWeapon weapon, float x, float y)
    {
        weapon.Side = weapon.shootPoint = new("muzzle");
        weapon.kickbackPlacement = weapon.defaultPlacement;
        weapon.maxAmmoCount = weapon.ammoCount = 1;
        Scenes.Active.Add(new SceneObject("weapon", at: new(x, y)) { weapon, weapon.shootPoint });
        return weapon;
    }
}
