namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Met once a <see cref="TutorialEvent"/> with the right name has been raised.</summary>
public class TutorialCondition_GameEvent : TutorialCondition_Latched
{
    public string EventName = "";

    protected override void OnCreated() => this.Listen<TutorialEvent>(e =>
    {
        if (e.eventName == EventName)
            Latch();
    });
}
