namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>The game has told of something.</summary>
public class TutorialCondition_GameEvent : TutorialCondition_Latched
{
    public string EventName = "";

    protected override void OnCreated() => this.Listen<TutorialEvent>(e =>
    {
        if (e.eventName == EventName)
            Latch();
    });
}
