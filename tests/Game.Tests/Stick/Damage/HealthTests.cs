using Mirevale.DevTools.Sandbox;
using Mirevale.Effects.Bursts;
using Mirevale.Stick.Damage;
using static Mirevale.Stick.Core.Build.JointsParamsState;

namespace Mirevale.Tests.Stick.Damage;

public class HealthTests
{
    [Theory]
    [InlineData(60, strong_0_joint)]
    [InlineData(50, strong_0_joint)]
    [InlineData(40, default_joint)]
    [InlineData(25, strong_0_joint)]
    [InlineData(20, weak_2_joint)]
    [InlineData(-5, weak_2_joint)]
    public void Only_enemies_get_weaker_at_low_health(float health, JointsParamsState strength)
    {
        using Play play = Play.Start("Test_Floor");
        foreach ((SController figure, JointsParamsState expected) in new[] { (Figures.AddEnemy(), strength), (Figures.AddPlayer(5, 1), health > 0 ? strong_0_joint : weak_2_joint) })
        {
            figure.physicsController.SetJointParams(strong_0_joint);
            figure.health = health;
            Assert.Equal((Math.Max(0, health), expected), (figure.health, figure.physicsController.jointParamsState));
        }
    }

    [Theory]
    [InlineData("head", 25)]
    [InlineData("rarm1", 8)]
    [InlineData("lleg3", 3.5f)]
    public void Bullets_flash_and_hurt_the_limb_they_hit(string limbName, float healthLost)
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        SPhysicsLimb limb = enemy.physicsController.GetPhysicsLimb(limbName)!;
        play.Wait(1);
        double initialDarkFraction = GetDarkFraction();
        limb.TakeDamage(new BulletDamageArgs { damage = 10, point = new(0, 1), normal = new(0, 1), direction = new(1, 0) });
        Assert.Equal(100 - healthLost, enemy.health);
        Assert.InRange(limb.skeletonSpriteRenderer!.Color.A, 0.7f, 0.9f);
        Assert.Equal(90, Scenes.First<BloodParticle>()!.Object.Angle, 0.1f);
        play.Frames(1);
        limb.skeletonSpriteRenderer.Enabled = false;   // the bone is white as well
        Assert.InRange(GetDarkFraction(), 0, initialDarkFraction - 0.02);
        play.Wait(1.1);
        Assert.Equal((null, 0), (limb.limbSpriteRenderer.Shader, limb.skeletonSpriteRenderer.Color.A));

        double GetDarkFraction()
        {
            using Texture picture = FrameStrip.CaptureWindow(limb.GetBounds().Center, size: 0.3f);
            return picture.Pixels.Average(static pixel => (pixel & 0xFF00) < 0x8000 ? 1 : 0);   // goes by the green channel
        }
    }

    [Fact]
    public void Every_bullet_draws_blood()
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        var drops = new List<BloodParticle>();
        for (int shot = 1; shot <= 4; shot++)
        {
            enemy.physicsController.physicsLimbs[1].TakeDamage(new BulletDamageArgs { damage = 1, normal = new(0, 1), direction = new(1, 0) });
            play.Wait(0.1);
            Scenes.All(drops);
            Assert.Equal(shot, drops.Count);
        }
    }

    [Fact]
    public void Flames_and_burns_are_on_the_visible_body()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(5, 1);
        player.SetBurning(100);
        player.physicsController.physicsLimbs[0].SetBurnDamagePercent(1);
        AssertFlamesOn(player.physicsController);
        player.SetState(SCState.animation);
        player.EnableSPhysicsObject(false);
        AssertFlamesOn(player.animationController);
        Assert.Equal(player.physicsController.physicsLimbs[0].baseColor, player.GetLimb("spine0").GetGraphics().Color);

        void AssertFlamesOn(Component body) =>
            Assert.All(player.physicsController.fireParticles, flames => Assert.True(flames.Emits && flames.Object.Path.StartsWith(body.Object.Path)));
    }

    /// <summary>Figures can also be kept upright without walking, e.g. while they look up at something that is about to fall on them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Figures_that_die_standing_fall_over(bool isWalking)
    {
        using Play play = Figures.OpenSandbox();
        SController player = Figures.AddPlayer(10, 1);
        if (isWalking)
            player.movement.Walk();
        else
            player.physicsController.SetStabilizationLimbsJoints(angle: 0, spring: 1000, damper: 0.2f, maxForce: null);
        play.Until(() => GetHeadHeight() > (isWalking ? 1.4f : 0.9f), within: 3);
        player.Die();
        play.Until(() => GetHeadHeight() < 0.6f, within: 2);

        float GetHeadHeight() => player.GetLimb("head").GetTransform().Position.Y;
    }

    [Fact]
    public void Player_dies_once_and_revives_with_the_chosen_settings()
    {
        using Play play = Play.Start("Test_Floor");
        Prefs.Set("autoGrab", 0);
        Prefs.Set("jointParamsValue", (int)weak_0_joint);
        Game.Data.Settings.EnableStiffnessController = true;
        SController player = Figures.AddPlayer(5, 1);
        int deaths = 0;
        player.OnDieEvent += () => deaths++;
        player.SetPoisoning(100);
        player.ApplyTorque(1);
        player.health = -1;
        player.health = -1;
        player.Die();
        Assert.Equal((1, SCondition.dead, weak_2_joint, 0), (deaths, player.condition, player.physicsController.jointParamsState, player.physicsController.torque));
        Assert.All(player.physicsController.physicsLimbs, limb => Assert.Equal(Layers.GetNumber("stickman-ignore"), limb.t.Layer));

        player.Revive();
        play.Wait(1);
        Assert.Equal((100, SCondition.alive, weak_0_joint, false), (player.health, player.condition, player.physicsController.jointParamsState, player.physicsControllerSettings.useAutoGrab));
        Assert.All(player.physicsController.physicsLimbs, limb => Assert.Equal(SUtils.StickmanLayer, limb.t.Layer));

        Game.Data.Settings.EnableStiffnessController = false;
        player.Revive();
        Assert.Equal(strong_2_joint, player.physicsController.jointParamsState);
    }

    [Fact]
    public void Fire_and_poison_stop_during_pauses()
    {
        using Play play = Play.Start("Test_Floor");
        SController burning = Figures.AddEnemy(), poisoned = Figures.AddEnemy(5);
        Clock.BaseScale = 0.1f;
        burning.SetBurning(1);
        poisoned.SetPoisoning(100);
        poisoned.SetPoisoning(0.5f);
        play.Wait(0.3);
        Clock.Pause(burning);
        play.Wait(5);
        Assert.Equal((97, 98), (burning.health, poisoned.health));
        Clock.Resume(burning);
        play.Wait(2);
        Assert.Equal((88, 96), (burning.health, poisoned.health));
    }

    [Fact]
    public void Electric_shock_stuns_and_then_weakens_a_figure()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(5, 1), changedPlayer = Figures.AddPlayer(9, 1);
        foreach (SController figure in new[] { player, changedPlayer })
        {
            figure.physicsController.SetJointParams(default_joint);
            figure.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 1, stunTime = 1 });
        }
        AssertStrength(after: 0.9, strong_2_joint, strong_2_joint);
        Assert.Equal("stunt_stunned_0", player.animationController.anim.GetStateName());
        AssertStrength(after: 0.2, weak_1_joint, weak_1_joint);
        Assert.Equal("stunt_stretch_0", player.animationController.anim.GetStateName());
        changedPlayer.physicsController.SetJointParams(strong_0_joint);
        AssertStrength(after: 1.7, weak_1_joint, strong_0_joint);
        AssertStrength(after: 0.3, default_joint, strong_0_joint);

        void AssertStrength(double after, JointsParamsState playerStrength, JointsParamsState changedPlayerStrength)
        {
            play.Wait(after);
            Assert.Equal((playerStrength, changedPlayerStrength), (player.physicsController.jointParamsState, changedPlayer.physicsController.jointParamsState));
        }
    }

    [Fact]
    public void Stunned_enemy_with_low_health_is_weak_afterwards()
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        enemy.physicsController.LimbsRbAction(static limb => limb.Kinematic = true);   // damage from a fall would weaken it as well
        enemy.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 80, stunTime = 0.5f });
        Assert.Equal(strong_2_joint, enemy.physicsController.jointParamsState);
        play.Wait(3);
        Assert.Equal(weak_2_joint, enemy.physicsController.jointParamsState);
    }

    /// <summary>Conductive objects can deliver such shocks, e.g. with the last pulses of an electric plate.</summary>
    [Fact]
    public void Shock_with_a_stun_time_of_0_neither_stuns_nor_weakens_a_figure()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(5, 1);
        JointsParamsState strength = player.physicsController.jointParamsState;
        player.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 1, stunTime = 0 });
        play.Wait(0.1);
        Assert.Equal(("stunt_stretch_0", strength), (player.animationController.anim.GetStateName(), player.physicsController.jointParamsState));
    }

    [Fact]
    public void Rolling_is_harmless_but_falling_is_not()
    {
        using Play play = Play.Start("Test_Floor");
        SController roller = Figures.AddPlayer(0, 1);
        play.Wait(1);
        roller.health = 100;
        for (int turn = 1; turn <= 8; turn++)
        {
            roller.movement.SetTorqueInput(turn % 2 * 2 - 1);
            play.Wait(2);
        }
        Assert.InRange(roller.health, 80, 100);

        SController faller = Figures.AddPlayer(20, 20);
        faller.Object.Angle = 180;   // head first, because figures can land on their feet almost unhurt
        play.Wait(3);
        Assert.InRange(faller.health, 0, 60);
    }

    /// <summary>When a figure falls, its limbs hit the ground one after the other, each with its own sounds.</summary>
    [Fact]
    public void Hard_falls_are_not_too_loud()
    {
        using Play play = Play.Start("Test_Floor");
        Figures.AddPlayer(0, 80).movement.SetTorqueInput(-1);
        var sources = new List<AudioSource>();
        float maxVolume = 0;
        for (int frame = 0; frame < 360; frame++)
        {
            play.Frames(1);
            sources.Clear();
            Scenes.All(sources);
            maxVolume = Math.Max(maxVolume, sources.Where(static source => source.IsPlaying && source.Group == "SFX").Sum(static source => source.Volume));
        }
        Assert.InRange(maxVolume, 2, 8);
    }

    [Fact]
    public void Figures_can_be_initialised_twice()
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        int spriteCount = CountVisibleSprites();
        float mass = GetMass();
        enemy.InitializeWithSettings(enemy.currentInitSettings);
        Assert.Equal((spriteCount, mass), (CountVisibleSprites(), GetMass()));
        enemy.physicsController.GetPhysicsLimb("head")!.TakeDamage(new BulletDamageArgs { damage = 10 });
        Assert.Equal(75, enemy.health);

        float GetMass() => enemy.physicsController.physicsLimbs.Sum(static limb => limb.rb.Mass);

        int CountVisibleSprites()
        {
            var all = new List<SpriteVisual>();
            enemy.GetAllInChildren(all);
            return all.Count(static picture => picture.Enabled);
        }
    }

    /// <summary>A cheat can mutate enemies before they are initialised.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Mutants_can_stand_and_have_health_to_match_their_size(bool mutatesBeforeInitialisation)
    {
        using Play play = Play.Start("Test_Floor");
        SController[] mutants = [.. Enumerable.Range(0, 20).Select(i => Figures.AddEnemy(i * 6, isMutated: mutatesBeforeInitialisation))];
        foreach (SController mutant in mutants)
        {
            mutant.ApplyMutations();
            Assert.InRange(mutant.health, 25, 250);
        }
        foreach (float after in new[] { 0.1f, 5 })
        {
            play.WaitGame(after);
            Assert.All(mutants, mutant => Assert.InRange(mutant.physicsController.GetBounds().Low.Y, -0.25f, 0.05f));
            Assert.All(mutants, mutant => Assert.InRange(mutant.GetCurrentRootT().Up.Y, 0.8f, 1));
        }
        Assert.All(mutants.SelectMany(static mutant => mutant.physicsController.physicsLimbs.Skip(1)), static limb =>
            Assert.InRange(Vector2.Distance(limb.t.Position, limb.hj!.OtherBody!.Object.ToWorld(limb.hj.OtherAnchor)), 0, 0.05f));
    }
}
