using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.Stick.Core.Motion;

public class RestTests
{
    const float Away = 60;

    public static TheoryData<string, Action<SController>> Disturbances => new()
    {
        { "somebody looks", _ => Scenes.First<Camera>()!.Object.Position = new(Away, 1) },
        { "something touches it", _ => Scenes.Active.Add(new("ball", at: new(Away, 3)) { new Collider(Shape.Circle(0.1f)), new Body { Mass = 0.05f } }) },
        { "a shot hits it", enemy => enemy.physicsController.physicsLimbs[2].TakeDamage(new BaseDamageArgs { damage = 1 }) },
        { "it takes fright", enemy => enemy.stickStateController!.AffectEmotion(EmotionType.Fear, 0.6f) },
        { "it shall bow", enemy => enemy.PlayStuntHard("stunt_stretch_0") },
        { "it is put elsewhere", enemy => enemy.Object.Position += new Vector2(0.5f, 0) },
        { "a figure comes near", _ => Figures.AddPlayer(Away + 4, 5) },
    };

    [Theory]
    [MemberData(nameof(Disturbances))]
    public void An_enemy_that_nobody_sees_rests_until(string what, Action<SController> disturb)
    {
        using Play play = Play.Start("Test_Floor");
        play.Until(() => Game.IsInitialized);
        SController enemy = Figures.AddEnemy(Away);
        SleepController rest = enemy.Get<SleepController>()!;
        play.Until(() => rest.IsAsleep, within: 10);
        play.Wait(3);
        Assert.True(rest.IsAsleep && Array.TrueForAll(enemy.physicsController.physicsLimbs, limb => limb.rb.IsAsleep));
        disturb(enemy);
        play.Until(() => !rest.IsAsleep, within: 1);
        Assert.False(enemy.physicsController.physicsLimbs[0].rb.IsAsleep, what);
    }

    /// <summary>However far it is in its breath.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.7)]
    [InlineData(1.4)]
    public void Looked_at_it_stands_as_before(double breath)
    {
        using Play play = Play.Start("Test_Floor");
        play.Until(() => Game.IsInitialized);
        SController enemy = Figures.AddEnemy(Away);
        play.Wait(breath);
        enemy.AddHealth(0);   // it begins to stand still only now
        play.Until(() => enemy.Get<SleepController>()!.IsAsleep, within: 10);
        Scenes.First<Camera>()!.Object.Position = new(Away, 1);
        Vector2[] places = Places(), before = places;
        play.Frames(1);
        Assert.True(enemy.GetLimb("head").GetTransform().GetInChildren<OutfitItem>()!.Get<SpriteVisual>()!.IsVisible);
        for (int i = 0; i < 120; i++, before = Places())
        {
            play.Frames(1);
            Assert.All(before.Zip(Places()), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.005f));
        }
        Assert.False(enemy.Get<SleepController>()!.IsAsleep);
        Assert.All(places.Zip(before), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.1f));

        Vector2[] Places() => Array.ConvertAll(enemy.physicsController.physicsLimbs, limb => limb.t.Position);
    }
}
