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
    public void Only_enemies_grow_weak_with_their_health(float health, JointsParamsState strength)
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
    public void A_bullet_is_seen_and_hurts_where_it_hits(string limbName, float lost)
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        SPhysicsLimb limb = enemy.physicsController.GetPhysicsLimb(limbName)!;
        play.Wait(1);
        double calm = DarkShare();
        limb.TakeDamage(new BulletDamageArgs { damage = 10, point = new(0, 1), normal = new(0, 1), direction = new(1, 0) });
        Assert.Equal(100 - lost, enemy.health);
        Assert.InRange(limb.skeletonSpriteRenderer!.Color.A, 0.7f, 0.9f);
        Assert.Equal(90, Scenes.First<BloodParticle>()!.Object.Angle, 0.1f);
        play.Frames(1);
        limb.skeletonSpriteRenderer.Enabled = false;   // it is white, too
        Assert.InRange(DarkShare(), 0, calm - 0.02);
        play.Wait(1.1);
        Assert.Equal((null, 0), (limb.limbSpriteRenderer.Shader, limb.skeletonSpriteRenderer.Color.A));

        double DarkShare()
        {
            using Texture picture = FrameStrip.CaptureWindow(limb.GetBounds().Center, size: 0.3f);
            return picture.Pixels.Average(static pixel => (pixel & 0xFF00) < 0x8000 ? 1 : 0);   // by its green
        }
    }

    [Fact]
    public void Each_bullet_draws_blood()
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
    public void What_it_suffers_is_on_the_body_that_is_seen()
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

    /// <summary>Also whom a look at what falls on him holds upright.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_dies_upright_falls(bool walks)
    {
        using Play play = Figures.Yard();
        SController player = Figures.AddPlayer(10, 1);
        if (walks)
            player.movement.Walk();
        else
            player.physicsController.SetStabilizationLimbsJoints(angle: 0, spring: 1000, damper: 0.2f, maxForce: null);
        play.Until(() => Height() > (walks ? 1.4f : 0.9f), within: 3);
        player.Die();
        play.Until(() => Height() < 0.6f, within: 2);

        float Height() => player.GetLimb("head").GetTransform().Position.Y;
    }

    [Fact]
    public void It_dies_once_and_comes_back_as_its_player_likes_it()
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
        Assert.All(player.physicsController.physicsLimbs, limb => Assert.Equal(Layers.Number("stickman-ignore"), limb.t.Layer));

        player.Revive();
        play.Wait(1);
        Assert.Equal((100, SCondition.alive, weak_0_joint, false), (player.health, player.condition, player.physicsController.jointParamsState, player.physicsControllerSettings.useAutoGrab));
        Assert.All(player.physicsController.physicsLimbs, limb => Assert.Equal(SUtils.StickmanLayer, limb.t.Layer));

        Game.Data.Settings.EnableStiffnessController = false;
        player.Revive();
        Assert.Equal(strong_2_joint, player.physicsController.jointParamsState);
    }

    [Fact]
    public void Fire_and_poison_take_their_time_but_none_behind_a_pause()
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
    public void An_electric_hit_stuns_makes_dizzy_and_passes()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(5, 1), changed = Figures.AddPlayer(9, 1);
        foreach (SController figure in new[] { player, changed })
        {
            figure.physicsController.SetJointParams(default_joint);
            figure.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 1, stunTime = 1 });
        }
        AssertStrength(after: 0.9, strong_2_joint, strong_2_joint);
        Assert.Equal("stunt_stunned_0", player.animationController.anim.State());
        AssertStrength(after: 0.2, weak_1_joint, weak_1_joint);
        Assert.Equal("stunt_stretch_0", player.animationController.anim.State());
        changed.physicsController.SetJointParams(strong_0_joint);
        AssertStrength(after: 1.7, weak_1_joint, strong_0_joint);
        AssertStrength(after: 0.3, default_joint, strong_0_joint);

        void AssertStrength(double after, JointsParamsState ofPlayer, JointsParamsState ofChanged)
        {
            play.Wait(after);
            Assert.Equal((ofPlayer, ofChanged), (player.physicsController.jointParamsState, changed.physicsController.jointParamsState));
        }
    }

    [Fact]
    public void Whom_a_shock_leaves_hardly_alive_is_weak_once_it_has_passed()
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        enemy.physicsController.LimbsRbAction(static limb => limb.Kinematic = true);   // a blow in his fall would weaken him, too
        enemy.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 80, stunTime = 0.5f });
        Assert.Equal(strong_2_joint, enemy.physicsController.jointParamsState);
        play.Wait(3);
        Assert.Equal(weak_2_joint, enemy.physicsController.jointParamsState);
    }

    /// <summary>As the last pulses of a charged plate do.</summary>
    [Fact]
    public void Nobody_twitches_for_ever_after_a_shock_that_stuns_for_no_time()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(5, 1);
        player.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 1, stunTime = 0 });
        play.Wait(0.1);
        Assert.Equal("stunt_stretch_0", player.animationController.anim.State());
    }

    [Fact]
    public void Whoever_rolls_on_the_spot_is_unhurt_but_no_fall_is()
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
        Assert.InRange(roller.health, 95, 100);

        SController faller = Figures.AddPlayer(0, 16);
        faller.movement.SetTorqueInput(-1);
        play.Wait(3);
        Assert.InRange(faller.health, 0, 60);
    }

    /// <summary>Its limbs strike one after the other, and each has wounds and bones.</summary>
    [Fact]
    public void No_fall_is_so_hard_that_it_drowns_all_else()
    {
        using Play play = Play.Start("Test_Floor");
        Figures.AddPlayer(0, 80).movement.SetTorqueInput(-1);
        var sources = new List<AudioSource>();
        float loudest = 0;
        for (int frame = 0; frame < 360; frame++)
        {
            play.Frames(1);
            sources.Clear();
            Scenes.All(sources);
            loudest = Math.Max(loudest, sources.Where(static source => source.IsPlaying && source.Group == "SFX").Sum(static source => source.Volume));
        }
        Assert.InRange(loudest, 2, 8);
    }

    [Fact]
    public void Nothing_doubles_when_a_figure_begins_anew()
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = Figures.AddEnemy();
        int pictures = ShownPictures();
        float weight = Weight();
        enemy.InitializeWithSettings(enemy.currentInitSettings);
        Assert.Equal((pictures, weight), (ShownPictures(), Weight()));
        enemy.physicsController.GetPhysicsLimb("head")!.TakeDamage(new BulletDamageArgs { damage = 10 });
        Assert.Equal(75, enemy.health);

        float Weight() => enemy.physicsController.physicsLimbs.Sum(static limb => limb.rb.Mass);

        int ShownPictures()
        {
            var all = new List<SpriteVisual>();
            enemy.GetAllInChildren(all);
            return all.Count(static picture => picture.Enabled);
        }
    }

    /// <summary>A cheat may mutate enemies before they begin to live.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Mutants_stand_and_bear_what_their_size_bears(bool unborn)
    {
        using Play play = Play.Start("Test_Floor");
        SController[] mutants = [.. Enumerable.Range(0, 20).Select(i => Figures.AddEnemy(i * 6, mutated: unborn))];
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
