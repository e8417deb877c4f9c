using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Behaviour.Moods;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Weapons.Enemies;

public class ArmedEnemyTests
{
    const float EnemyX = 17;

    readonly List<double> _shots = [];
    SEnemy _enemy;
    SController _player;

    [Theory]
    [InlineData(SOrientation.right, 1)]
    [InlineData(SOrientation.left, 1)]
    [InlineData(SOrientation.right, 0.2f)]
    [InlineData(SOrientation.right, 1, true)]
    public void Enemies_give_a_warning_before_they_fire(SOrientation side, float timeScale, bool hasRapidFire = false)
    {
        using Play play = SetUp("Rifleman", side, playerOffset: new(60, 1));
        Game.DataController.SetCheats(new() { Enabled = true, SuperWeapons = hasRapidFire });
        SpriteVisual sign = _enemy.controller.stickStateController!.StateAnimators.OfType<StickStateAnimator_Attacking>().Single().Rend;
        Assert.Empty(_shots);
        MovePlayer(new(8, 1));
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

    public static TheoryData<string, Action<ArmedEnemyTests>> ReasonsNotToFire => new()
    {
        { "a wall between them", test => Scenes.Active.Add(new("wall", position: new(EnemyX + 3, 0), layer: "ground") { new Collider(Shape.Box(0.5f, 20)) }) },
        { "the player is on a stage", test => test._player.SetState(SCState.animation) },
        { "the player is dead", test => test._player.Die() },
        { "too far away", test => test.MovePlayer(new(16, 1)) },
        { "the player is high up behind the enemy, where it can't aim", test => test.MovePlayer(new(-5, 5)) },
        { "stunned", test => test._enemy.controller.statusEffects.Stun(2.5f) },
        { "frozen", test => test._enemy.controller.isImmobilized = true },
        { "knocked over", test => test._enemy.controller.physicsController.GetPhysicsLimb("spine2")!.rb.AddForce(new(-30, 0), ForceKind.Impulse) },
        { "terrified", test => test._enemy.controller.stickStateController!.AffectEmotion(EmotionType.Fear, 1) },
    };

    [Theory]
    [MemberData(nameof(ReasonsNotToFire))]
    public void Enemies_hold_their_fire(string reason, Action<ArmedEnemyTests> apply)
    {
        using Play play = SetUp("Rifleman", SOrientation.right, playerOffset: new(8, 1));
        play.WaitGame(2);
        Assert.NotEmpty(_shots);
        apply(this);
        play.Frames(20);
        _shots.Clear();
        play.WaitGame(2.1);
        Assert.True(_shots.Count == 0, reason);
    }

    [Fact]
    public void Enemies_stop_firing_when_the_player_has_won()
    {
        using Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        SetUp(play, SPlayer.instance.controller, "Rifleman", SOrientation.right, playerOffset: new(8, 1));
        play.WaitGame(1);
        Assert.NotEmpty(_shots);
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        play.Frames(1);
        _shots.Clear();
        play.WaitGame(2);
        Assert.Empty(_shots);
    }

    /// <summary>Enemies' weapons run on real time, but must still stop during pauses.</summary>
    [Fact]
    public void Enemies_neither_fire_nor_reload_during_pauses()
    {
        using Play play = SetUp("Rifleman", SOrientation.right, playerOffset: new(8, 1));
        play.Until(() => _shots.Count > 0);
        _shots.Clear();
        int firedInPause = 0;
        _enemy.weapons.currentWeapon!.OnShoot += () => firedInPause += Clock.IsPaused ? 1 : 0;
        for (int i = 0; i < 60; i++)   // one second of game time, interrupted by 60 pauses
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
    [InlineData(-6, 0.5f)]   // the long way round, past straight down
    [InlineData(2, 7)]
    [InlineData(6, 1)]
    public void Enemies_can_aim_in_all_directions(float x, float y)
    {
        using Play play = SetUp("Rifleman", SOrientation.left, playerOffset: new(60, 1));
        MovePlayer(new(x, y));
        play.Until(() => _shots.Count > 0, within: 4);
    }

    public static IEnumerable<object[]> ArmedEnemies =>
        from path in Assets.Paths<EnemyKind>("Stick/Enemies")
        where Assets.Get<EnemyKind>(path)!.Weapon != WeaponSpawnTemplate.None
        from side in new[] { SOrientation.right, SOrientation.left }
        select new object[] { path.Split('/')[^1], side };

    [Theory]
    [MemberData(nameof(ArmedEnemies))]
    public void Enemies_stay_on_their_feet_and_aim_again_after_a_push(string kind, SOrientation side)
    {
        using Play play = SetUp(kind, side, playerOffset: new(7, 1));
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

    /// <summary>Map makers can give enemies any weapon. Leaves out the chainsaw, which isn't aimed.</summary>
    [Fact]
    public void Enemies_can_use_every_weapon_at_its_full_range()
    {
        using Play play = Play.Start("Test_Floor");
        foreach (string weapon in Game.contentManager.WeaponInfos.Where(static info => info.CanBeUsedInMapEditor && info.StoredWeaponName is not ("" or "Chainsaw_0")).Select(static info => info.StoredWeaponName))
        {
            SetUp(play, Figures.AddPlayer(0, 1), "Bandit", SOrientation.right, playerOffset: new(45, 1), weapon);
            play.WaitGame(1);
            Assert.False(_enemy.weapons.IsAttacking, weapon);
            _shots.Clear();
            MovePlayer(new(Math.Min(_enemy.weapons.currentWeapon!.shotDistance, 8), 0.3f));
            play.WaitGame(6);
            Assert.True(_shots.Count > 0 && _enemy.weapons.currentWeapon.IsHeld, weapon);
            _enemy.Object.Destroy();
            _player.Object.Destroy();
        }
    }

    [Theory]
    [InlineData(0, 0.5, false)]   // dies before the weapon is in its hands
    [InlineData(1, 3, true)]
    [InlineData(1, 6, false)]
    public void Dead_enemies_drop_their_weapon(double armedFor, double seconds, bool shouldExist)
    {
        using Play play = Play.Start("Test_Floor");
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemies/Bandit")!.Create<SEnemy>();
        enemy.Object.Position = new(EnemyX, 0.92f);
        enemy.ConfigureEnemy();
        SWeapon weapon = enemy.weapons.currentWeapon!;
        if (armedFor > 0)
            play.WaitGame(armedFor);
        enemy.controller.Die();
        play.WaitGame(seconds);
        Assert.Equal(shouldExist, weapon.Exists());
        if (shouldExist)
            Assert.InRange(weapon.Object.Position.Y, 0, 0.5f);
    }

    [Fact]
    public void Unknown_weapons_leave_enemies_unarmed()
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

    Play SetUp(string kind, SOrientation side, Vector2 playerOffset)
    {
        Play play = Play.Start("Test_Floor");
        SetUp(play, Figures.AddPlayer(0, 1), kind, side, playerOffset);
        return play;
    }

    /// <summary>Puts the player in mid-air as a ragdoll that can't be killed. The offset is relative to the enemy, with X pointing where the enemy is looking.</summary>
    void SetUp(Play play, SController player, string kind, SOrientation side, Vector2 playerOffset, string? weapon = null)
    {
        _enemy = Assets.Get<Template>($"Prefabs/Stick/Enemies/{kind}")!.Create<SEnemy>();
        _enemy.Object.Position = new(EnemyX, 0.92f);
        _enemy.Faces = side;
        if (weapon != null)
            (_enemy.weapons.currentSpawnTemplate.weaponName, _enemy.weapons.attackRadius) = (weapon, 50);
        _enemy.ConfigureEnemy();
        _enemy.weapons.currentWeapon!.OnShoot += () => _shots.Add(Clock.RealNow);
        _player = player;
        _player.SetMaxHealth(1e9f);
        _player.physicsController.LimbsRbAction(static body => body.Kinematic = true);
        MovePlayer(playerOffset);
        play.WaitGame(1);
    }

    void MovePlayer(Vector2 playerOffset)
    {
        Vector2 offset = new Vector2(EnemyX + playerOffset.X * SUtils.ToInt(_enemy.controller.Orientation), 0.92f + playerOffset.Y) - _player.GetCurrentRootT().Position;
        _player.physicsController.LimbsRbAction(body => body.Object.Position += offset);
    }
}
