using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay;

namespace Mirevale.Tests.Equipment.Weapons.Projectiles;

public class BoltTests
{
    /// <summary>Both are taken along to the wall, and hang there unhurt.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0.05f)]
    public void It_pins_all_on_its_line_to_the_wall(float timeScale)
    {
        using Play play = Figures.Yard();
        SController first = Figures.AddEnemy(14), second = Figures.AddEnemy(17);
        play.WaitGame(0.5);
        Clock.SlowMotionScale = timeScale;
        Shoot(new(11, 1.4f));
        play.WaitGame(1);
        Clock.SlowMotionScale = null;
        play.WaitGame(2);
        foreach (SController enemy in new[] { first, second })
        {
            Assert.InRange(enemy.GetCurrentRootT().Position.X, 18, 20);
            Assert.Equal(enemy.maxHealth, enemy.health);
            Assert.True(enemy.isHeld);
        }
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.False(first.isHeld);
        Assert.False(Scenes.First<BulletTrail_Bolt>(includeInactive: true)!.Object.Active);
    }

    /// <summary>Two would tear him apart.</summary>
    [Fact]
    public void Shot_at_from_both_sides_he_hangs_on_one()
    {
        using Play play = Figures.Yard();
        SController enemy = Figures.AddEnemy(14);
        play.WaitGame(0.5);
        Shoot(new(11, 1));
        Shoot(new(17, 1), toLeft: true);
        play.WaitGame(1);
        Assert.All(enemy.physicsController.physicsLimbs, static limb => Assert.InRange(limb.rb.SimulatedTransform.Position.X, 18, 20.5f));
    }

    /// <summary>Others hang there until there are too many bolts.</summary>
    [Fact]
    public void It_lets_go_of_the_player_after_three_seconds()
    {
        using Play play = Figures.Yard();
        SController player = Figures.AddPlayer(14, 1);
        Shoot(player.GetCurrentRootT().Position - new Vector2(3, 0), Layers.Set("ground", "stickman"));
        play.WaitGame(2.9);
        Assert.True(player.isHeld);
        play.WaitGame(0.5);
        Assert.False(player.isHeld);
    }

    /// <summary>He is soon far from all ground, and falls for good.</summary>
    [Fact]
    public void Without_a_wall_it_carries_him_off_to_his_death()
    {
        using Play play = Figures.Yard();
        SController enemy = Figures.AddEnemy(14, 100);
        Shoot(new(11, enemy.GetCurrentRootT().Position.Y), wall: false);
        play.WaitGame(1);
        Assert.InRange(enemy.physicsController.GetMeanVelocity().X, 5, 21);
        play.Until(() => enemy.condition == SCondition.dead, within: 30);
    }

    /// <summary>There is a wall at 20, or at 8.</summary>
    static void Shoot(Vector2 from, LayerSet? targets = null, bool wall = true, bool toLeft = false)
    {
        if (wall)
            Scenes.Active.Add(new SceneObject("wall", at: new(toLeft ? 7 : 21, 5), layer: "ground") { new Collider(Shape.Box(2, 10)) });
        var bow = Assets.Get<Template>("Prefabs/Weapons/Crossbow_1")!.Create<BoltWeapon>();
        bow.EquipOnStickman(Figures.AddEnemy(from.X, from.Y - 0.5f));
        bow.raycastMask = targets ?? SWeapon.PlayersTargets;
        (bow.Object.Position, bow.Object.Angle) = (from, toLeft ? 180 : 0);
        Assert.True(bow.Shoot());
    }
}
