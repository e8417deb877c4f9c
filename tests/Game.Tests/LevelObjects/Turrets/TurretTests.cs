using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Turrets;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Turrets;

public class TurretTests
{
    /// <summary>The turret fires five shots per second for 2.5 seconds, cools down and starts again.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_turret_fires_until_it_overheats(int frameRate)
    {
        using Play play = Figures.OpenSandbox(frameRate);
        using TestArena arena = new();
        List<Shot> shots = RecordShots(Hang(AddPlayer(arena), new(6, 0.8f)));
        Turret turret = AddTurret(arena);
        double start = Clock.Now;
        play.Until(() => turret.State == TurretState.Cooling, within: 6);
        Assert.InRange(shots[0].At - start, 1, 1.7);
        Assert.Equal(12, shots.Count);
        Assert.Equal(0.2, (shots[^1].At - shots[0].At) / 11, 0.005);
        double overheatTime = Clock.Now;
        play.Until(() => turret.State == TurretState.Searching, within: 3);
        Assert.Equal(2.5 / 1.2, Clock.Now - overheatTime, 0.05);
        Assert.Equal(12, shots.Count);
        play.Until(() => shots.Count > 12, within: 2);
    }

    [Theory]
    [InlineData(false, "Player", true)]
    [InlineData(false, "Enemy", false)]
    [InlineData(false, "Ally", false)]
    [InlineData(true, "Player", false)]
    [InlineData(true, "Enemy", true)]
    [InlineData(true, "Ally", false)]
    public void A_turret_knows_friend_from_foe(bool isFriendly, string role, bool shouldFire)
    {
        using Play play = Figures.OpenSandbox();
        using TestArena arena = new();
        SController figure = AddPlayer(arena);
        if (role != "Player")
        {
            Hang(figure, new(-6, 1));
            figure = arena.AddEnemy();
            figure.IsAlly = role == "Ally";
        }
        Hang(figure, new(6, 1));
        Turret turret = AddTurret(arena, turret => turret.IsFriendly = isFriendly);
        play.Wait(2);
        Assert.Equal(shouldFire ? TurretState.Firing : TurretState.Searching, turret.State);
        figure.Die();
        play.WaitGame(1);
        Assert.Equal(TurretState.Searching, turret.State);
    }

    /// <summary>The arc follows the turret's rotation and mirroring.</summary>
    [Theory]
    [InlineData(0, false, 59, 8, true)]
    [InlineData(0, false, 61, 8, false)]
    [InlineData(0, false, -59, 8, true)]
    [InlineData(0, false, 0, 13, false)]
    [InlineData(0, false, 180, 8, false)]
    [InlineData(0, true, 180, 8, true)]
    [InlineData(90, false, 90, 8, true)]
    [InlineData(90, true, 90, 8, true)]
    public void A_turret_only_sees_targets_in_its_arc(float rotation, bool flipped, float angle, float distance, bool isSeen)
    {
        using Play play = Figures.OpenSandbox();
        using TestArena arena = new(wallDistance: 30);
        Turret turret = AddTurret(arena, turret => (turret.Object.LocalPosition, turret.Object.LocalAngle, turret.Object.Flipped) = (new(0, 15), rotation, flipped));
        SController player = AddPlayer(arena);
        Hang(player, turret.GunT.Position - turret.Object.Parent!.Position + Geometry.Direction(angle) * distance);
        float health = player.health;
        play.Wait(2.5);
        Assert.Equal(isSeen, player.health < health);
    }

    [Fact]
    public void A_turret_does_the_most_damage_at_close_range()
    {
        using Play play = Figures.OpenSandbox();
        using TestArena arena = new();
        SController player = AddPlayer(arena);
        List<Shot> shots = RecordShots(Hang(player, new(11.5f, 1)));
        Turret turret = AddTurret(arena, static turret => turret.SpreadAngle = 0);
        play.Until(() => shots.Count > 0, within: 3);
        Hang(player, new(1.6f, 1));
        shots.Clear();
        play.Until(() => shots.Count > 0, within: 3);
        Assert.InRange(shots[0].Damage, 4.3f, 5);
    }

    [Fact]
    public void A_turret_recovers_from_being_switched_off_but_not_from_destruction()
    {
        using Play play = Figures.OpenSandbox();
        using TestArena arena = new();
        List<Shot> shots = RecordShots(Hang(AddPlayer(arena), new(6, 1)));
        Turret turret = AddTurret(arena);
        play.Wait(0.2);
        turret.Object.Active = false;
        play.Wait(1);
        turret.Object.Active = true;
        play.Until(() => shots.Count > 0, within: 3);

        Hang(SController.PlayerFigure!, new(-6, 1));
        play.Frames(2);   // the turret is about to start searching
        turret.TakeDamage(new BulletDamageArgs { damage = 59 });
        Assert.Equal(TurretState.Firing, turret.State);
        turret.TakeDamage(new BulletDamageArgs { damage = 1 });
        Assert.Equal(TurretState.Destroyed, turret.State);
        play.Wait(4);
        Assert.Equal(TurretState.Destroyed, turret.State);
    }

    static SController AddPlayer(TestArena arena)
    {
        SController figure = arena.AddPlayer(2);
        SPlayer.instance = figure.Get<SPlayer>()!;
        return figure;
    }

    static Turret AddTurret(TestArena arena, Action<Turret>? configure = null)
    {
        SceneObject root = TurretTemplate.Build();
        configure?.Invoke(root.Get<Turret>()!);
        return arena.Add(root).Get<Turret>()!;
    }

    /// <summary>Pins a limp figure in mid-air, relative to the middle of the arena's floor.</summary>
    static SController Hang(SController figure, Vector2 at)
    {
        if (figure.State.Value != SCState.physics)
            FigureSandbox.StartRagdoll(figure);
        figure.physicsController.LimbsRbAction(static limb => limb.Kinematic = true);
        figure.Object.Position += new Vector2(at.X, TestArena.GroundY + at.Y) - figure.GetCurrentRootT().Position;
        return figure;
    }

    static List<Shot> RecordShots(SController figure)
    {
        var shots = new List<Shot>();
        figure.OnLimbDamageEvent += (_, args, _) => shots.Add(new(Clock.Now, args.GetDamage()));
        return shots;
    }

    record struct Shot(double At, float Damage);
}
