using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Outfits;

namespace Mirevale.Tests.Stick.Core.Motion;

public class SleepTests
{
    const float OffScreenX = 60;

    public static TheoryData<string, Action<SController>> Disturbances => new()
    {
        { "the camera shows it", _ => Scenes.First<Camera>()!.Object.Position = new(OffScreenX, 1) },
        { "something touches it", _ => Scenes.Active.Add(new("ball", position: new(OffScreenX, 3)) { new Collider(Shape.Circle(0.1f)), new Body { Mass = 0.05f } }) },
        { "a shot hits it", enemy => enemy.physicsController.physicsLimbs[2].TakeDamage(new BaseDamageArgs { damage = 1 }) },
        { "it is frightened", enemy => enemy.stickStateController!.AffectEmotion(EmotionType.Fear, 0.6f) },
        { "it plays an animation", enemy => enemy.PlayStuntHard("stunt_stretch_0") },
        { "it is moved", enemy => enemy.Object.Position += new Vector2(0.5f, 0) },
        { "a figure comes close", _ => Figures.AddPlayer(OffScreenX + 4, 5) },
    };

    [Theory]
    [MemberData(nameof(Disturbances))]
    public void Off_screen_enemy_sleeps_until_disturbed(string disturbance, Action<SController> disturb)
    {
        using Play play = Play.Start("Test_Floor");
        play.Until(() => Game.IsInitialized);
        SController enemy = Figures.AddEnemy(OffScreenX);
        SleepController sleepController = enemy.Get<SleepController>()!;
        play.Until(() => sleepController.IsAsleep, within: 10);
        play.Wait(3);
        Assert.True(sleepController.IsAsleep && Array.TrueForAll(enemy.physicsController.physicsLimbs, limb => limb.rb.IsAsleep));
        disturb(enemy);
        play.Until(() => !sleepController.IsAsleep, within: 1);
        Assert.False(enemy.physicsController.physicsLimbs[0].rb.IsAsleep, disturbance);
    }

    /// <summary>The enemy can fall asleep at any point in its breathing animation.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.7)]
    [InlineData(1.4)]
    public void Enemy_keeps_its_pose_when_it_wakes(double delay)
    {
        using Play play = Play.Start("Test_Floor");
        play.Until(() => Game.IsInitialized);
        SController enemy = Figures.AddEnemy(OffScreenX);
        play.Wait(delay);
        enemy.AddHealth(0);   // restarts the countdown to falling asleep
        play.Until(() => enemy.Get<SleepController>()!.IsAsleep, within: 10);
        Scenes.First<Camera>()!.Object.Position = new(OffScreenX, 1);
        Vector2[] initialPositions = GetPositions(), previousPositions = initialPositions;
        play.Frames(1);
        Assert.True(enemy.GetLimb("head").GetTransform().GetInChildren<OutfitItem>()!.Get<SpriteVisual>()!.IsVisible);
        for (int i = 0; i < 120; i++, previousPositions = GetPositions())
        {
            play.Frames(1);
            Assert.All(previousPositions.Zip(GetPositions()), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.005f));
        }
        Assert.False(enemy.Get<SleepController>()!.IsAsleep);
        Assert.All(initialPositions.Zip(previousPositions), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.1f));

        Vector2[] GetPositions() => Array.ConvertAll(enemy.physicsController.physicsLimbs, limb => limb.t.Position);
    }
}
