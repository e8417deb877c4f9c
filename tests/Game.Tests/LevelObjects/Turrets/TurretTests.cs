using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Turrets;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Turrets;

public class TurretTests
{
    /// <summary>It warns, fires five shots a second for 2.5 s, is silent until it is cool, and begins anew.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void It_fires_until_it_is_too_hot(int rate)
    {
        using Play play = Figures.Yard(rate);
        using TestArena trial = new();
        List<Shot> shots = ShotsAt(Hang(AddPlayer(trial), new(6, 0.8f)));
        Turret turret = Put(trial);
        double start = Clock.Now;
        play.Until(() => turret.State == TurretState.Cooling, within: 6);
        Assert.InRange(shots[0].At - start, 1, 1.7);
        Assert.Equal(12, shots.Count);
        Assert.Equal(0.2, (shots[^1].At - shots[0].At) / 11, 0.005);
        double hot = Clock.Now;
        play.Until(() => turret.State == TurretState.Searching, within: 3);
        Assert.Equal(2.5 / 1.2, Clock.Now - hot, 0.05);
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
    public void It_knows_friend_from_foe(bool isFriendly, string who, bool isFoe)
    {
        using Play play = Figures.Yard();
        using TestArena trial = new();
        SController figure = AddPlayer(trial);
        if (who != "Player")
        {
            Hang(figure, new(-6, 1));
            figure = trial.AddEnemy();
            figure.IsAlly = who == "Ally";
        }
        Hang(figure, new(6, 1));
        Turret turret = Put(trial, turret => turret.IsFriendly = isFriendly);
        play.Wait(2);
        Assert.Equal(isFoe ? TurretState.Firing : TurretState.Searching, turret.State);
        figure.Die();
        play.WaitGame(1);
        Assert.Equal(TurretState.Searching, turret.State);
    }

    /// <summary>Whichever way it stands.</summary>
    [Theory]
    [InlineData(0, false, 59, 8, true)]
    [InlineData(0, false, 61, 8, false)]
    [InlineData(0, false, -59, 8, true)]
    [InlineData(0, false, 0, 13, false)]
    [InlineData(0, false, 180, 8, false)]
    [InlineData(0, true, 180, 8, true)]
    [InlineData(90, false, 90, 8, true)]
    [InlineData(90, true, 90, 8, true)]
    public void It_sees_what_is_in_its_arc(float turn, bool flipped, float angle, float distance, bool isSeen)
    {
        using Play play = Figures.Yard();
        using TestArena trial = new(wall: 30);
        Turret turret = Put(trial, turret => (turret.Object.LocalPosition, turret.Object.LocalAngle, turret.Object.Flipped) = (new(0, 15), turn, flipped));
        SController player = AddPlayer(trial);
        Hang(player, turret.GunT.Position - turret.Object.Parent!.Position + Geometry.Direction(angle) * distance);
        float health = player.health;
        play.Wait(2.5);
        Assert.Equal(isSeen, player.health < health);
    }

    [Fact]
    public void Its_shots_lose_half_their_force_on_the_way()
    {
        using Play play = Figures.Yard();
        using TestArena trial = new();
        SController player = AddPlayer(trial);
        List<Shot> shots = ShotsAt(Hang(player, new(11.5f, 1)));
        Turret turret = Put(trial, static turret => turret.SpreadAngle = 0);
        play.Until(() => shots.Count > 0, within: 3);
        Hang(player, new(1.6f, 1));
        shots.Clear();
        play.Until(() => shots.Count > 0, within: 3);
        Assert.InRange(shots[0].Damage, 4.3f, 5);
    }

    [Fact]
    public void A_destroyed_one_stays_so_and_one_switched_off_wakes_again()
    {
        using Play play = Figures.Yard();
        using TestArena trial = new();
        List<Shot> shots = ShotsAt(Hang(AddPlayer(trial), new(6, 1)));
        Turret turret = Put(trial);
        play.Wait(0.2);
        turret.Object.Active = false;
        play.Wait(1);
        turret.Object.Active = true;
        play.Until(() => shots.Count > 0, within: 3);

        Hang(SController.PlayerFigure!, new(-6, 1));
        play.Frames(2);   // it has the search in mind
        turret.TakeDamage(new BulletDamageArgs { damage = 59 });
        Assert.Equal(TurretState.Firing, turret.State);
        turret.TakeDamage(new BulletDamageArgs { damage = 1 });
        Assert.Equal(TurretState.Destroyed, turret.State);
        play.Wait(4);
        Assert.Equal(TurretState.Destroyed, turret.State);
    }

    static SController AddPlayer(TestArena trial)
    {
        SController figure = trial.AddPlayer(2);
        SPlayer.instance = figure.Get<SPlayer>()!;
        return figure;
    }

    static Turret Put(TestArena trial, Action<Turret>? set = null)
    {
        SceneObject whole = TurretTemplate.Build();
        set?.Invoke(whole.Get<Turret>()!);
        return trial.Add(whole).Get<Turret>()!;
    }

    /// <summary>Limp, and fixed in the air, seen from the middle of the trial's ground.</summary>
    static SController Hang(SController figure, Vector2 at)
    {
        if (figure.State.Value != SCState.physics)
            FigureSandbox.StartRagdoll(figure);
        figure.physicsController.LimbsRbAction(static body => body.Kinematic = true);
        figure.Object.Position += new Vector2(at.X, TestArena.Depth + at.Y) - figure.GetCurrentRootT().Position;
        return figure;
    }

    static List<Shot> ShotsAt(SController figure)
    {
        var shots = new List<Shot>();
        figure.OnLimbDamageEvent += (_, args, _) => shots.Add(new(Clock.Now, args.GetDamage()));
        return shots;
    }

    record struct Shot(double At, float Damage);
}
