using Mirevale.Hud.Tutorial;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Tests.Stick.Core.Hands;

public class GrabTests
{
    [Fact]
    public void Hands_catch_a_bar_and_slip_when_pulled_too_hard()
    {
        using Play play = Play.Start("Test_Floor");
        var events = new List<string>();
        EventManager.instance.AddListener<TutorialEvent>(e => events.Add(e.eventName));
        Listener barListener = new(), parentListener = new();
        SceneObject bar = CreateBar(new(0.3f, 8), barListener);
        Scenes.Active.Add(new SceneObject("gym") { parentListener, bar });
        SController player = Figures.AddPlayer(0, 9);
        play.Until(() => player.physicsController.isGrabbing);
        play.Wait(1);
        Assert.Equal((true, true), (player.physicsController.isGrabbing, player.physicsController.IsGrabbed.Value));
        Assert.InRange(player.GetCurrentRootT().Position.Y, 6, 7.8f);
        foreach (GrabLimb hand in player.physicsController.grabLimbs)
            Assert.InRange(hand.state == GrabLimbState.grab ? Vector2.Distance(hand.grabPoint.Position, bar.Position) : 0, 0, 0.25f);

        foreach (GrabLimb hand in player.physicsController.grabLimbs)
            if (hand.connectionHJ is { } joint)
                joint.BreakForce = 20;
        play.Wait(0.5);
        Assert.False(player.physicsController.isGrabbing);
        Assert.InRange(player.GetCurrentRootT().Position.Y, 0, 6.5f);
        Assert.Equal((barListener.Grabs, barListener.Releases), (parentListener.Grabs, parentListener.Releases));
        Assert.InRange(barListener.Grabs, 1, 2);
        Assert.Equal(barListener.Grabs, barListener.Releases);
        Assert.Equal(["PlayerGrab", "PlayerUngrab"], events);
    }

    [Fact]
    public void Hands_cannot_grab_the_same_object_again_immediately()
    {
        using Play play = Play.Start("Test_Floor");
        Physics.Gravity = default;
        var listener = new Listener();
        SceneObject bar = Scenes.Active.Add(CreateBar(new(20, 8), listener));
        SController player = Figures.AddPlayer(0, 9);
        GrabLimb hand = player.physicsController.grabLimbs[0], otherHand = player.physicsController.grabLimbs[1];
        Grab(bar);
        player.physicsController.TryGrab(otherHand, bar, bar.Position);
        player.Ungrab();
        Assert.Equal((2, 1), (listener.Grabs, listener.Releases));

        Grab(bar);
        Assert.Equal(GrabLimbState.none, hand.state);
        Grab(Scenes.Active.Add(CreateBar(new(20, 8))));
        Assert.Equal(GrabLimbState.grab, hand.state);

        player.Ungrab();
        play.Wait(0.8);
        Grab(bar);
        Assert.Equal(GrabLimbState.grab, hand.state);
        player.Die();
        SController enemy = Figures.AddEnemy(40);
        enemy.CanBeGrabbed = false;
        play.Wait(0.8);
        Grab(enemy.GetCurrentRootT());
        Assert.Equal(GrabLimbState.none, hand.state);

        void Grab(SceneObject obj) => player.physicsController.TryGrab(hand, obj, obj.Position);
    }

    static SceneObject CreateBar(Vector2 at, params Component[] components)
    {
        var bar = new SceneObject("bar", position: at, layer: "grabable") { new Collider(Shape.Circle(0.1f)) };
        foreach (Component component in components)
            bar.Add(component);
        return bar;
    }

    class Listener : Component, IGrabListener
    {
        public int Grabs, Releases;

        public void OnGrab(GrabLimb grabLimb, Body connectionRb) => Grabs++;
        public void OnUngrab(GrabLimb grabLimb) => Releases++;
    }
}
