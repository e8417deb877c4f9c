using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay;

namespace Mirevale.Tests.Equipment.Weapons.Projectiles;

public class BoltTests
{
    /// <summary>Both figures must be dragged to the wall, and stay there unharmed.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0.05f)]
    public void Bolts_pin_all_figures_in_their_way_to_the_wall(float timeScale)
    {
        using Play play = Figures.OpenSandbox();
        SController first = Figures.AddEnemy(14), second = Figures.AddEnemy(17);
        play.WaitGame(0.5);
        Clock.SlowMotionScale = timeScale;
        FireBolt(new(11, 1.4f));
        play.WaitGame(1);
        Clock.SlowMotionScale = null;
        play.WaitGame(2);
        foreach (SController enemy in new[] { first, second })
        {
            Assert.InRange(enemy.GetCurrentRootT().Position.X, 18, 20);
            Assert.Equal(enemy.maxHealth, enemy.health);
            Assert.True(enemy.isImmobilized);
        }
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.False(first.isImmobilized);
        Assert.False(Scenes.First<BulletTrail_Bolt>(includeInactive: true)!.Object.Active);
    }

    /// <summary>Two bolts would tear a figure apart.</summary>
    [Fact]
    public void Figures_never_hang_from_two_bolts()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(14);
        play.WaitGame(0.5);
        FireBolt(new(11, 1));
        FireBolt(new(17, 1), toLeft: true);
        play.WaitGame(1);
        Assert.All(enemy.physicsController.physicsLimbs, static limb => Assert.InRange(limb.rb.SimulatedTransform.Position.X, 18, 20.5f));
    }

    /// <summary>All other figures stay on the bolt for as long as it exists.</summary>
    [Fact]
    public void Bolts_let_go_of_the_player_after_three_seconds()
    {
        using Play play = Figures.OpenSandbox();
        SController player = Figures.AddPlayer(14, 1);
        FireBolt(player.GetCurrentRootT().Position - new Vector2(3, 0), Layers.CreateSet("ground", "stickman"));
        play.WaitGame(2.9);
        Assert.True(player.isImmobilized);
        play.WaitGame(0.5);
        Assert.False(player.isImmobilized);
    }

    /// <summary>The figure in this test falls to its death.</summary>
    [Fact]
    public void Bolts_carry_figures_off_if_there_is_no_wall()
    {
        using Play play = Figures.OpenSandbox();
        SController enemy = Figures.AddEnemy(14, 100);
        FireBolt(new(11, enemy.GetCurrentRootT().Position.Y), hasWall: false);
        play.WaitGame(1);
        Assert.InRange(enemy.physicsController.GetMeanVelocity().X, 5, 21);
        play.Until(() => enemy.condition == SCondition.dead, within: 30);
    }

    /// <summary>Fires a bolt. Unless `hasWall` is false, there is a wall at X = 20, or at X = 8 if it flies to the left.</summary>
    static void FireBolt(Vector2 from, LayerSet? targets = null, bool hasWall = true, bool toLeft = false)
    {
        if (hasWall)
            Scenes.Active.Add(new SceneObject("wall", position: new(toLeft ? 7 : 21, 5), layer: "ground") { new Collider(Shape.Box(2, 10)) });
        var bow = Assets.Get<Template>("Prefabs/Weapons/Crossbow_1")!.Create<BoltWeapon>();
        bow.EquipOnStickman(Figures.AddEnemy(from.X, from.Y - 0.5f));
        bow.raycastMask = targets ?? SWeapon.PlayerTargetLayers;
        (bow.Object.Position, bow.Object.Angle) = (from, toLeft ? 180 : 0);
        Assert.True(bow.Shoot());
    }
}
