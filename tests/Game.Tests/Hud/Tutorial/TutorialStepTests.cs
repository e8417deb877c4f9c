using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;

namespace Mirevale.Tests.Hud.Tutorial;

public class TutorialStepTests
{
    /// <summary>Any enter actions left when the step ends are skipped.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Repeatable_step_can_start_again_after_its_exit_actions(bool isCancelled)
    {
        using Play play = Play.Start("Test_Floor");
        int entryCount = 0, exitCount = 0, leftCount = 0;
        var endCondition = new TutorialCondition_Constant();
        TutorialAction_ExecuteEvent entry = new(), exit = new();
        entry.EventToExecute.Add(() => entryCount++);
        exit.EventToExecute.Add(() => exitCount++);
        var step = new TutorialStep
        {
            CanBeRepeated = true, EnterActions = [entry, new TutorialAction_Delay { Delay = 2 }, entry], ExitActions = [new TutorialAction_Delay { Delay = 1 }, exit],
        };
        (isCancelled ? step.CancelConditions : step.CompleteConditions).Add(endCondition);
        step.OnExited += _ => leftCount++;
        Scenes.Active.Add(new SceneObject("step") { step, endCondition, entry, exit, step.EnterActions[1], step.ExitActions[0] });

        step.Enter();
        step.Tick();
        endCondition.SetValue(true);
        step.Tick();
        step.Tick();
        play.Wait(0.9);
        Assert.Equal((false, 0, 0), (step.CanEnter, exitCount, leftCount));
        play.Wait(3);
        Assert.Equal((true, 1, 1, 1), (step.CanEnter, entryCount, exitCount, leftCount));
    }

    [Fact]
    public void Zone_raises_its_event_once_per_visit()
    {
        using Play play = Play.Start("Test_Floor");
        int eventCount = 0;
        EventManager.instance.AddListener<TutorialEvent>(e => eventCount += e.eventName == "Here" ? 1 : 0);
        var zone = Assets.Get<Template>("Tutorial/TriggerZone")!.Create<TutorialTriggerZone>();
        (zone.TriggerEventName, zone.TimeToTrigger) = ("Here", 2);
        Collider zoneCollider = zone.Get<Collider>()!, limb = new(Shape.Circle(0.1f)), stone = new(Shape.Circle(0.1f));
        Scenes.Active.Add(new SceneObject("limb", position: new(90, 0), layer: "stickman") { limb });
        Scenes.Active.Add(new SceneObject("stone", position: new(95, 0)) { stone });
        Clock.SlowMotionScale = 0.005f;   // one physics step every 4 seconds

        zone.TriggerEntered(zoneCollider, stone);
        play.Wait(3);
        Assert.Equal(0, eventCount);
        foreach (int visits in new[] { 1, 2 })
        {
            zone.TriggerEntered(zoneCollider, limb);
            play.Wait(1.9);
            Assert.Equal(visits - 1, eventCount);
            play.Wait(5);
            Assert.Equal(visits, eventCount);
            zone.TriggerExited(zoneCollider, limb);
        }
    }
}
