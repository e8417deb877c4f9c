using Korvo.Stats;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Tricks;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud.Tricks;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Damage;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Gameplay.Roles;

public class EnemyTests
{
    [Fact]
    public void Shots_count_and_two_in_the_head_at_once_are_one_headshot()
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SController enemy = Scenes.First<SEnemy>()!.controller;
        Assert.Equal(60, enemy.maxHealth, 0.01f);
        Shoot("head", 0.3);
        Shoot("head", 0.3);
        Assert.Equal((2, 1), Counted());
        Shoot("spine1", 0.3);
        Shoot("head", 0.6);
        Assert.Equal((4, 2), Counted());
        Assert.Equal("Headshot", Scenes.First<TrickPopup>()!.Text.Text);
        enemy.physicsController.GetPhysicsLimb("head")!.TakeDamage(new FireDamageArgs(1.5f));
        Assert.Equal((5, 2), Counted());
        enemy.SetPoisoning(0.5f);
        play.Wait(1);
        Assert.Equal((9, 2), Counted());

        enemy.life.isInvulnerable = true;
        Fall();
        Assert.Equal((9, 2), Counted());
        enemy.life.isInvulnerable = false;
        int left = (int)enemy.health;
        Fall();
        Assert.Equal((9 + left, 2), Counted());
        play.Wait(1);
        Shoot("head", 0);
        Assert.Equal((9 + left, 2), Counted());

        void Fall() => enemy.physicsController.GetPhysicsLimb("head")!.TakeDamage(new BaseDamageArgs { damage = 1000 });

        void Shoot(string limb, double wait)
        {
            enemy.physicsController.GetPhysicsLimb(limb)!.TakeDamage(new BulletDamageArgs { damage = 1.5f });
            play.Wait(wait);
        }

        static (int Damage, int Headshots) Counted() => (StatManager.Instance.GetBasic(EStat.DamageDeal).Value, StatManager.Instance.GetStat(new TypedStat<TrickType>(EStat.Trick, TrickType.Headshot, 0)).Value);
    }

    [Theory]
    [InlineData("watches", true)]
    [InlineData("is under fire", false)]
    [InlineData("drives", false)]
    [InlineData("falls", false)]
    [InlineData("runs up", false)]
    public void The_view_goes_to_a_distant_death_if_the_player_has_time_to_look(string he, bool goes)
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Vector2 player = SPlayer.instance.controller.GetCurrentRootT().Position;
        SEnemy far = Add(50);
        Add(he == "is under fire" ? 5 : 45);
        if (he == "drives")
        {
            var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<Vehicle>();
            jeep.Object.Position = player;
            TestLevel.LeaveStage();
            jeep.MountStickRuntime(SPlayer.instance.controller).Forget();
        }
        play.Wait(1.5);
        if (he == "falls")
        {
            TestLevel.LaunchPlayer(play);
            play.Wait(0.5);
        }
        if (he == "runs up")
            play.Hold(Key.Space, 0.5);
        far.controller.Die();
        play.Frames(2);
        Assert.Equal(goes, !CameraFollow.inst!.TempTaskStoped());

        SEnemy Add(float away)
        {
            SEnemy enemy = Assets.Get<Template>("Prefabs/Stick/Enemies/Bandit")!.Create<SEnemy>();
            enemy.Object.Position = player + new Vector2(away, 0);
            enemy.ConfigureEnemy();
            GameSystem.inst.AddEnemy(enemy);
            return enemy;
        }
    }

    [Theory]
    [InlineData("Bandit", 60, "Enemy_0_Legs, Enemy_0_Torso, Enemy_0_Arms, Enemy_0_Head")]
    [InlineData("Guard", 120, "BossHelper_0_Legs, BossHelper_0_Torso, BossHelper_0_Arms, BossHelper_0_Head")]
    [InlineData("Grenadier", 60, "Grenadier_Legs, Grenadier_Torso, Grenadier_Arms, Grenadier_Head")]
    [InlineData("Brawler", 60, @"\w+_Legs, \w+_Torso, \w+_Arms, \w+_Head")]
    public void Each_kind_of_enemy_is_seen_to_be_one(string kind, float health, string clothes)
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SEnemy enemy = Assets.Get<Template>($"Prefabs/Stick/Enemies/{kind}")!.Create<SEnemy>();
        enemy.ConfigureEnemy();
        Assert.Equal(health, enemy.controller.maxHealth, 0.01f);
        List<OutfitItem> worn = enemy.controller.physicsController.GetCurrentEquipedItems()!;
        Assert.Matches(clothes, string.Join(", ", worn.Select(static piece => piece.Object.Name)));
    }
}
