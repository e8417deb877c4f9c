using Korvo.Stats;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Tricks;
using Mirevale.Hud.Tricks;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Outfits;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Gameplay.Roles;

public class EnemyTests
{
    [Fact]
    public void Damage_is_counted_and_two_quick_hits_are_one_headshot()
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SController enemy = Scenes.First<SEnemy>()!.controller;
        Assert.Equal(60, enemy.maxHealth, 0.01f);
        Shoot("head", 0.3);
        Shoot("head", 0.3);
        Assert.Equal((2, 1), GetStats());
        Shoot("spine1", 0.3);
        Shoot("head", 0.6);
        Assert.Equal((4, 2), GetStats());
        Assert.Equal("Headshot", Scenes.First<TrickPopup>()!.Text.Text);
        enemy.physicsController.GetPhysicsLimb("head")!.TakeDamage(new FireDamageArgs(1.5f));
        Assert.Equal((5, 2), GetStats());
        enemy.SetPoisoning(0.5f);
        play.Wait(1);
        Assert.Equal((9, 2), GetStats());

        enemy.life.isInvulnerable = true;
        Fall();
        Assert.Equal((9, 2), GetStats());
        enemy.life.isInvulnerable = false;
        int remainingHealth = (int)enemy.health;
        Fall();
        Assert.Equal((9 + remainingHealth, 2), GetStats());
        play.Wait(1);
        Shoot("head", 0);
        Assert.Equal((9 + remainingHealth, 2), GetStats());

        void Fall() => enemy.physicsController.GetPhysicsLimb("head")!.TakeDamage(new BaseDamageArgs { damage = 1000 });

        void Shoot(string limb, double wait)
        {
            enemy.physicsController.GetPhysicsLimb(limb)!.TakeDamage(new BulletDamageArgs { damage = 1.5f });
            play.Wait(wait);
        }

        static (int Damage, int Headshots) GetStats() => (StatManager.Instance.GetBasic(EStat.DamageDeal).Value, StatManager.Instance.GetStat(new TypedStat<TrickType>(EStat.Trick, TrickType.Headshot, 0)).Value);
    }

    [Theory]
    [InlineData("watches", true)]
    [InlineData("is under fire", false)]
    [InlineData("drives", false)]
    [InlineData("falls", false)]
    [InlineData("runs up", false)]
    public void Distant_deaths_are_shown_unless_the_player_is_busy(string activity, bool isShown)
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Vector2 player = SPlayer.instance.controller.GetCurrentRootT().Position;
        SEnemy distantEnemy = AddEnemy(50);
        AddEnemy(activity == "is under fire" ? 5 : 45);
        if (activity == "drives")
        {
            var jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<Vehicle>();
            jeep.Object.Position = player;
            TestLevel.LeaveStage();
            jeep.MountStickRuntime(SPlayer.instance.controller).Forget();
        }
        play.Wait(1.5);
        if (activity == "falls")
        {
            TestLevel.LaunchPlayer(play);
            play.Wait(0.5);
        }
        if (activity == "runs up")
            play.Hold(Key.Space, 0.5);
        distantEnemy.controller.Die();
        play.Frames(2);
        Assert.Equal(isShown, !CameraFollow.inst!.TempTaskStoped());

        SEnemy AddEnemy(float distance)
        {
            SEnemy enemy = Assets.Get<Template>("Prefabs/Stick/Enemies/Bandit")!.Create<SEnemy>();
            enemy.Object.Position = player + new Vector2(distance, 0);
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
    public void Each_type_of_enemy_has_its_own_health_and_outfit(string type, float health, string outfitPattern)
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SEnemy enemy = Assets.Get<Template>($"Prefabs/Stick/Enemies/{type}")!.Create<SEnemy>();
        enemy.ConfigureEnemy();
        Assert.Equal(health, enemy.controller.maxHealth, 0.01f);
        List<OutfitItem> outfit = enemy.controller.physicsController.GetCurrentEquipedItems()!;
        Assert.Matches(outfitPattern, string.Join(", ", outfit.Select(static piece => piece.Object.Name)));
    }
}
