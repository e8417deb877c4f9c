using Mirevale.DevTools.Figure;
using Mirevale.Gameplay.Damage;
using Mirevale.LevelObjects.Machines;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Tests.LevelObjects;

public class MachineTests
{
    const float High = 100;

    [Theory]
    [InlineData(10, 2)]
    [InlineData(3, 1.5)]
    public void A_saw_brakes_what_hits_it(float speed, float left)
    {
        using Play play = Yard();
        Put<CircularSaw>("CircularSaw", new(0, High));
        Body ball = Ball(new(0, High + 1.2f));
        ball.Velocity = new(0, -speed);
        play.Until(() => ball.Velocity.Y > 0, within: 1);
        Assert.Equal(left, ball.Velocity.Length(), 0.05f);
    }

    [Fact]
    public void A_saw_cuts_for_as_long_as_it_is_touched()
    {
        using Play play = Yard();
        var saw = Put<CircularSaw>("CircularSaw", new(0, High));
        saw.damage = 50;
        SController figure = FigureYard.Figure;
        FigureYard.LetGo(figure);
        SPhysicsLimb head = figure.physicsController.GetPhysicsLimb("head")!;
        play.Frames(2);
        float cuts = 0;
        head.OnGetDamage += (_, args) => cuts += args is CutDamageArgs ? args.damage : 0;
        (head.rb.FreezeX, head.rb.FreezeY, head.rb.FreezeTurn) = (true, true, true);
        saw.Object.Position = head.t.Position + new Vector2(0, 0.66f + 0.2f);
        play.Wait(0.1);
        cuts = 0;
        play.Wait(1);
        Assert.Equal(50, cuts, 1.1f);
        Assert.False(saw.audioSource.Mute);
        saw.Object.Position = new(0, High);
        play.Wait(0.9);
        Assert.False(saw.audioSource.Mute);
        play.Wait(0.2);
        Assert.True(saw.audioSource.Mute);
    }

    /// <summary>Along its own axis, however it is turned, and weaker further away.</summary>
    [Theory]
    [InlineData(0, 1.5f, 36.4f)]
    [InlineData(0, 4, 21.4f)]
    [InlineData(90, 4, 21.4f)]
    [InlineData(180, 6.5f, 6.4f)]
    [InlineData(0, 7.5f, 0)]
    public void A_fan_blows(float turn, float away, float acceleration)
    {
        using Play play = Yard();
        SceneObject fan = Put<Fan>("Fan", new(0, High)).Object.Parent!;
        fan.Angle = turn;
        Body ball = Ball(new Vector2(0, High) + fan.Up * away);
        for (int i = 0; i < 10 && ball.Velocity == default; i++)
            play.Frames(1);
        Assert.Equal(acceleration, Vector2.Dot(ball.Velocity, fan.Up) / Clock.Step, 0.5f);

        ball.Velocity = fan.Up * 8;
        play.Frames(2);
        Vector2 fast = ball.Velocity;
        play.Frames(3);
        Assert.Equal(fast, ball.Velocity);
    }

    static Body Ball(Vector2 at)
    {
        var body = new Body { HasGravity = false };
        Scenes.Active.Add(new SceneObject("ball", at) { body, new Collider(Shape.Circle(0.2f)) });
        return body;
    }

    static T Put<T>(string template, Vector2 at) where T : Component
    {
        SceneObject thing = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        thing.Position = at;
        return thing.Below<T>()!;
    }

    static Play Yard()
    {
        Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }
}
