using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;

namespace Mirevale.Tests.Hud.Tutorial;

public class TutorialStepTests
{
    /// <summary>Whether it is cancelled or completed, and what still waits when it is.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_step_comes_again_once_it_has_left(bool isCancelled)
    {
        using Play play = Play.Start("Test_Floor");
        int entries = 0, exits = 0, left = 0;
        var over = new TutorialCondition_Constant();
        TutorialAction_ExecuteEvent entry = new(), exit = new();
        entry.EventToExecute.Add(() => entries++);
        exit.EventToExecute.Add(() => exits++);
        var step = new TutorialStep
        {
            CanBeRepeated = true, EnterActions = [entry, new TutorialAction_Delay { Delay = 2 }, entry], ExitActions = [new TutorialAction_Delay { Delay = 1 }, exit],
        };
        (isCancelled ? step.CancelConditions : step.CompleteConditions).Add(over);
        step.OnLeft += _ => left++;
        Scenes.Active.Add(new SceneObject("step") { step, over, entry, exit, step.EnterActions[1], step.ExitActions[0] });

        step.Enter();
        step.Tick();
        over.SetValue(true);
        step.Tick();
        step.Tick();
        play.Wait(0.9);
        Assert.Equal((false, 0, 0), (step.CanEnter, exits, left));
        play.Wait(3);
        Assert.Equal((true, 1, 1, 1), (step.CanEnter, entries, exits, left));
    }

    /// <summary>With a step of the physics every four seconds.</summary>
    [Fact]
    public void A_zone_tells_once_that_somebody_stays_in_it()
    {
        using Play play = Play.Start("Test_Floor");
        int told = 0;
        EventManager.instance.AddListener<TutorialEvent>(e => told += e.eventName == "Here" ? 1 : 0);
        var zone = Assets.Get<Template>("Tutorial/TriggerZone")!.Create<TutorialTriggerZone>();
        (zone.TriggerEventName, zone.TimeToTrigger) = ("Here", 2);
        Collider own = zone.Get<Collider>()!, limb = new(Shape.Circle(0.1f)), stone = new(Shape.Circle(0.1f));
        Scenes.Active.Add(new SceneObject("limb", at: new(90, 0), layer: "stickman") { limb });
        Scenes.Active.Add(new SceneObject("stone", at: new(95, 0)) { stone });
        Clock.SlowMotionScale = 0.005f;

        zone.TriggerEntered(own, stone);
        play.Wait(3);
        Assert.Equal(0, told);
        foreach (int times in new[] { 1, 2 })
        {
            zone.TriggerEntered(own, limb);
            play.Wait(1.9);
            Assert.Equal(times - 1, told);
            play.Wait(5);
            Assert.Equal(times, told);
            zone.TriggerExited(own, limb);
        }
    }
}
