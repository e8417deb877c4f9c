using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Behaviour.Moods;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Stick.Behaviour;

public class StickAITests
{
    [Theory]
    [InlineData(0.65f, 0.3f, 0.5f)]
    [InlineData(1, 0.3f, 1)]
    [InlineData(0.3f, 0.3f, 0)]
    [InlineData(0.1f, 0.3f, 0)]
    [InlineData(1, 1, 0)]
    public void Emotions_only_count_above_their_threshold(float intensity, float threshold, float score) =>
        Assert.Equal(score, new EmotionWeight { Weight = 1, Threshold = threshold }.Evaluate(intensity), 0.0001f);

    [Fact]
    public void Enemy_panics_after_seeing_two_others_die()
    {
        using Play play = Play.Start("Test_Floor");
        SEnemy[] enemies = AddEnemies(play, 2, 4, 6);
        Game.Localization.SetLanguage("de");
        StickStateController ai = enemies[0].GetInChildren<StickStateController>()!;
        Kill(enemies[1]);
        Assert.Equal(StickState.Alert, ai.State.Value);
        Kill(enemies[2]);
        play.Until(() => ai.State.Value == StickState.Terrified, within: 2);
        play.Until(() => ai.SController.animationController.anim.GetStateName(2) == "terrified", within: 2);
        play.Until(() => Scenes.First<StickDialogueDrawer>() is not null, within: 30);
        Assert.Contains(Scenes.First<StickDialogueDrawer>()!.Text.Text, Locale.Read("de").values.Values);

        enemies[0].controller.Die();
        play.WaitGame(1);
        Assert.Equal(StickState.Dead, ai.State.Value);
        Assert.Null(Scenes.First<StickDialogueDrawer>());

        void Kill(SEnemy enemy)
        {
            play.WaitGame(2);
            enemy.controller.Die();
        }
    }

    /// <summary>The animation starts at least half a second after the state, which can change again before then.</summary>
    [Theory]
    [InlineData(0.1)]   // over before the animation has started
    [InlineData(2)]
    public void Enemy_recovers_completely_from_terror(double terrorDuration)
    {
        using Play play = Play.Start("Test_Floor");
        SController enemy = AddEnemies(play, 2)[0].controller;
        StickStateController ai = enemy.stickStateController!;
        ai.AffectEmotion(EmotionType.Fear, 1);
        play.WaitGame(terrorDuration);
        ai.AffectEmotion(EmotionType.Fear, -0.5f);
        Assert.Equal(StickState.Alert, ai.State.Value);
        if (terrorDuration > 1)
            ai.AffectEmotion(EmotionType.Anger, 1);
        play.WaitGame(3);
        Assert.False(ai.StateAnimators.Single(static animator => animator.TargetState == StickState.Terrified).IsActive);
        Assert.Equal(JointsParamsState.default_joint, enemy.physicsController.jointParamsState);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.2f)]   // weak joints
    public void Enemies_stay_on_their_feet_while_throwing_up(float health)
    {
        using Play play = Play.Start("Test_Floor");
        SController[] enemies = Array.ConvertAll(AddEnemies(play, 2, 4, 6, 8, 10, 12), static enemy => enemy.controller);
        play.WaitGame(3);
        foreach (SController enemy in enemies)
        {
            var animator = enemy.stickStateController!.StateAnimators.OfType<StickStateAnimator_Terrified>().Single();
            animator.ThrowUpCountRange = new(2, 2);
            enemy.health *= health;
            enemy.stickStateController.AffectEmotion(EmotionType.Fear, 1);
        }
        play.WaitGame(2.5);
        Assert.All(enemies, enemy => Assert.InRange(Lean(enemy), health == 1 ? 30 : 5, 70));
        play.WaitGame(15);
        Assert.All(enemies, enemy => Assert.InRange(Lean(enemy), 0, 45));

        static float Lean(SController figure) => MathF.Abs(Geometry.NormalizeAngle(figure.GetLimb("spine2").GetTransform().Angle));
    }

    [Fact]
    public void Events_count_once_per_second_and_only_in_view()
    {
        using Play play = Play.Start("Test_Floor");
        SEnemy[] enemies = AddEnemies(play, 2, 4, 30);
        int eventCount = 0;
        enemies[0].GetInChildren<StickEventProcessor>()!.OnEvent += e => eventCount += e == "EnemyDamaged" ? 1 : 0;
        foreach ((int victim, float wait, int expectedCount) in new[] { (2, 0, 0), (1, 0.4f, 1), (1, 0.8f, 1), (1, 0, 2) })
        {
            enemies[victim].controller.health -= 1;
            Assert.Equal(expectedCount, eventCount);
            play.Wait(wait);
        }
        enemies[1].controller.health += 1;
        play.Wait(2);
        enemies[1].controller.health -= 0.05f;
        Assert.Equal(2, eventCount);
    }

    [Fact]
    public void Only_the_most_important_line_in_a_crowd_is_said()
    {
        using Play play = Play.Start("Test_Floor");
        SEnemy[] enemies = AddEnemies(play, 2, 3, 4, 12);
        for (int i = 0; i < enemies.Length; i++)
            Say(i, 1);
        Assert.Equal(["0", "3"], GetVisibleLines());
        Say(2, 2);
        play.WaitGame(0.5);
        Assert.Equal(["2", "3"], GetVisibleLines());
        Say(2, 3);
        Assert.Equal(["2", "3"], GetVisibleLines());

        void Say(int speaker, float priority) => enemies[speaker].controller.stickStateController!.ShowDialogue(new($"{speaker}", null, priority));

        static IEnumerable<string> GetVisibleLines()
        {
            var bubbles = new List<StickDialogueDrawer>();
            Scenes.All(bubbles);
            return bubbles.Select(static bubble => bubble.Text.Text).Order();
        }
    }

    /// <summary>Figures can walk up to each other while they are speaking.</summary>
    [Fact]
    public void Speech_bubbles_never_overlap()
    {
        using Play play = Play.Start("Test_Floor");
        SEnemy[] enemies = AddEnemies(play, 2, 6);
        foreach (SEnemy enemy in enemies)
            enemy.controller.stickStateController!.ShowDialogue(new("Who goes there?", null, 1));
        var bubbles = new List<StickDialogueDrawer>();
        Scenes.All(bubbles);
        Assert.Equal(2, bubbles.Count);
        play.Wait(0.3);
        enemies[1].Object.Position = new(3, 0.915f);
        play.Wait(0.5);
        Box[] bodies = [.. bubbles.Select(static bubble => bubble.Body.Bounds).OrderBy(static body => body.Low.Y)];
        Assert.InRange(bodies[1].Low.Y - bodies[0].High.Y, 0, 0.5f);
        Assert.InRange(bodies[1].Low.X, bodies[0].Low.X, bodies[0].High.X);
    }

    static SEnemy[] AddEnemies(Play play, params float[] positions)
    {
        play.Until(() => Game.IsInitialized);
        SEnemy[] enemies = Array.ConvertAll(positions, static x =>
        {
            var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
            enemy.Object.Position = new(x, 0.915f);
            enemy.startSettings.orientation = SOrientation.left;
            return enemy;
        });
        play.Frames(1);
        foreach (SEnemy enemy in enemies)
            enemy.ConfigureEnemy();
        return enemies;
    }
}
