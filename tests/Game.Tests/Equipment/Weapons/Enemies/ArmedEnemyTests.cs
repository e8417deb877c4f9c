using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Behaviour.Moods;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Weapons.Enemies;

public class ArmedEnemyTests
{
    const float Place = 17;

    readonly List<double> _shots = [];
    SEnemy _enemy;
    SController _player;

    [Theory]
    [InlineData(SOrientation.right, 1)]
    [InlineData(SOrientation.left, 1)]
    [InlineData(SOrientation.right, 0.2f)]
    [InlineData(SOrientation.right, 1, true)]
    public void The_player_sees_it_coming(SOrientation side, float timeScale, bool hasRapidFire = false)
    {
        using Play play = Meet("Rifleman", side, at: new(60, 1));
        Game.DataController.SetCheats(new() { Enabled = true, SuperWeapons = hasRapidFire });
        SpriteVisual sign = _enemy.controller.stickStateController!.StateAnimators.OfType<StickStateAnimator_Attacking>().Single().Rend;
        Assert.Empty(_shots);
        Move(new(8, 1));
        play.WaitGame(0.1);
        Assert.True(sign.Enabled);
        play.WaitGame(0.35);
        Assert.Empty(_shots);
        play.WaitGame(1);
        Assert.NotEmpty(_shots);

        Clock.SlowMotionScale = timeScale;
        _shots.Clear();
        play.Wait(3);
        Assert.All(_shots.Zip(_shots.Skip(1)), pair => Assert.Equal(2 * 0.12, pair.Second - pair.First, 0.03));
        Assert.InRange(_shots.Count, 11, 13);
    }

    public static TheoryData<string, Action<ArmedEnemyTests>> Peace => new()
    {
        { "a wall between them", test => Scenes.Active.Add(new("wall", at: new(Place + 3, 0), layer: "ground") { new Collider(Shape.Box(0.5f, 20)) }) },
        { "the player on a stage", test => test._player.SetState(SCState.animation) },
        { "the player dead", test => test._player.Die() },
        { "too far away", test => test.Move(new(16, 1)) },
        { "high behind him, where he can't aim", test => test.Move(new(-5, 5)) },
        { "stunned", test => test._enemy.controller.statusEffects.Stun(2.5f) },
        { "frozen", test => test._enemy.controller.isHeld = true },
        { "thrown over", test => test._enemy.controller.physicsController.GetPhysicsLimb("spine2")!.rb.AddForce(new(-30, 0), ForceKind.Impulse) },
        { "in terror", test => test._enemy.controller.stickStateController!.AffectEmotion(EmotionType.Fear, 1) },
    };

    [Theory]
    [MemberData(nameof(Peace))]
    public void He_holds_his_fire(string why, Action<ArmedEnemyTests> make)
    {
        using Play play = Meet("Rifleman", SOrientation.right, at: new(8, 1));
        play.WaitGame(2);
        Assert.NotEmpty(_shots);
        make(this);
        play.Frames(20);
        _shots.Clear();
        play.WaitGame(2.1);
        Assert.True(_shots.Count == 0, why);
    }

    [Fact]
    public void Who_has_won_is_left_alone()
    {
        using Play play = Playing.Open();
        Playing.Fly(play);
        Meet(play, SPlayer.instance.controller, "Rifleman", SOrientation.right, at: new(8, 1));
        play.WaitGame(1);
        Assert.NotEmpty(_shots);
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        play.Frames(1);
        _shots.Clear();
        play.WaitGame(2);
        Assert.Empty(_shots);
    }

    /// <summary>Though his weapon reloads in real time.</summary>
    [Fact]
    public void Behind_a_pause_he_neither_fires_nor_reloads()
    {
        using Play play = Meet("Rifleman", SOrientation.right, at: new(8, 1));
        play.Until(() => _shots.Count > 0);
        _shots.Clear();
        int firedInPause = 0;
        _enemy.weapons.currentWeapon!.OnShoot += () => firedInPause += Clock.IsPaused ? 1 : 0;
        for (int i = 0; i < 60; i++)   // a second, in so many pieces
        {
            Clock.Pause(this);
            play.Frames(4);
            Clock.Resume(this);
            play.Frames(1);
        }
        Assert.Equal(0, firedInPause);
        Assert.InRange(_shots.Count, 3, 5);
    }

    [Theory]
    [InlineData(-6, 0.5f)]   // the long way round, below
    [InlineData(2, 7)]
    [InlineData(6, 1)]
    public void He_turns_the_way_that_leads_there(float x, float y)
    {
        using Play play = Meet("Rifleman", SOrientation.left, at: new(60, 1));
        Move(new(x, y));
        play.Until(() => _shots.Count > 0, within: 4);
    }

    public static IEnumerable<object[]> Armed =>
        from path in Assets.Paths<EnemyKind>("Stick/Enemies")
        where Assets.Get<EnemyKind>(path)!.Weapon != WeaponSpawnTemplate.None
        from side in new[] { SOrientation.right, SOrientation.left }
        select new object[] { path.Split('/')[^1], side };

    [Theory]
    [MemberData(nameof(Armed))]
    public void He_stands_while_he_fires_and_aims_again_after_a_push(string kind, SOrientation side)
    {
        using Play play = Meet(kind, side, at: new(7, 1));
        play.WaitGame(20);
        AssertStands();
        foreach (float push in new[] { -4, 4 })
        {
            _enemy.controller.physicsController.GetPhysicsLimb("spine2")!.rb.AddForce(new(push, 0), ForceKind.Impulse);
            play.WaitGame(0.5);
            play.Until(() => _enemy.weapons.IsOnTarget, within: 1.5);
        }
        play.WaitGame(3);
        AssertStands();

        void AssertStands() => Assert.InRange(_enemy.controller.GetLimb("head").GetTransform().Position.Y, 1.4f, 1.6f);
    }

    /// <summary>Players put any of them into his hands, and let him see far. Only a saw isn't aimed.</summary>
    [Fact]
    public void He_fires_as_far_as_his_weapon_reaches_and_no_recoil_costs_him_that()
    {
        using Play play = Play.Start("Test_Floor");
        foreach (string weapon in Game.contentManager.WeaponInfos.Where(static info => info.CanBeUsedInMapEditor && info.StoredWeaponName is not ("" or "Chainsaw_0")).Select(static info => info.StoredWeaponName))
        {
            Meet(play, Figures.AddPlayer(0, 1), "Bandit", SOrientation.right, at: new(45, 1), weapon);
            play.WaitGame(1);
            Assert.False(_enemy.weapons.IsAttacking, weapon);
            _shots.Clear();
            Move(new(Math.Min(_enemy.weapons.currentWeapon!.shotDistance, 8), 0.3f));
            play.WaitGame(6);
            Assert.True(_shots.Count > 0 && _enemy.weapons.currentWeapon.IsHeld, weapon);
            _enemy.Object.Destroy();
            _player.Object.Destroy();
        }
    }

    [Theory]
    [InlineData(0, 0.5, false)]   // before he has it in his hands
    [InlineData(1, 3, true)]
    [InlineData(1, 6, false)]
    public void The_dead_drop_their_weapon(double armedFor, double seconds, bool isThere)
    {
        using Play play = Play.Start("Test_Floor");
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemies/Bandit")!.Create<SEnemy>();
        enemy.Object.Position = new(Place, 0.92f);
        enemy.ConfigureEnemy();
        SWeapon weapon = enemy.weapons.currentWeapon!;
        if (armedFor > 0)
            play.WaitGame(armedFor);
        enemy.controller.Die();
        play.WaitGame(seconds);
        Assert.Equal(isThere, weapon.Exists());
        if (isThere)
            Assert.InRange(weapon.Object.Position.Y, 0, 0.5f);
    }

    /// <summary>He stands there with empty hands.</summary>
    [Fact]
    public void A_weapon_that_nobody_knows_is_one_line_in_the_log()
    {
        using Play play = Play.Start("Test_Floor");
        play.AllowError("'Spoon'");
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
        enemy.weapons.currentSpawnTemplate.weaponName = "Spoon";
        enemy.ConfigureEnemy();
        play.WaitGame(1);
        Assert.Null(enemy.weapons.currentWeapon);
        enemy.controller.Die();
        play.WaitGame(1);
    }

    Play Meet(string kind, SOrientation side, Vector2 at)
    {
        Play play = Play.Start("Test_Floor");
        Meet(play, Figures.AddPlayer(0, 1), kind, side, at);
        return play;
    }

    /// <summary>The player is a ragdoll that hangs in the air, and never dies of shots. Places are seen from the enemy, towards where he looks.</summary>
    void Meet(Play play, SController player, string kind, SOrientation side, Vector2 at, string? weapon = null)
    {
        _enemy = Assets.Get<Template>($"Prefabs/Stick/Enemies/{kind}")!.Create<SEnemy>();
        _enemy.Object.Position = new(Place, 0.92f);
        _enemy.Faces = side;
        if (weapon != null)
            (_enemy.weapons.currentSpawnTemplate.weaponName, _enemy.weapons.attackRadius) = (weapon, 50);
        _enemy.ConfigureEnemy();
        _enemy.weapons.currentWeapon!.OnShoot += () => _shots.Add(Clock.RealNow);
        _player = player;
        _player.SetMaxHealth(1e9f);
        _player.physicsController.LimbsRbAction(static body => body.Kinematic = true);
        Move(at);
        play.WaitGame(1);
    }

    void Move(Vector2 to)
    {
        Vector2 way = new Vector2(Place + to.X * SUtils.ToInt(_enemy.controller.Orientation), 0.92f + to.Y) - _player.GetCurrentRootT().Position;
        _player.physicsController.LimbsRbAction(body => body.Object.Position += way);
    }
}
