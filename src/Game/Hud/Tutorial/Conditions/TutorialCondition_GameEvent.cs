namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Met once the game has raised a <see cref="TutorialEvent"/> with a certain name.</summary>
public class TutorialCondition_GameEvent : TutorialCondition_Latched
{
    public string EventName = "";

    protected override void OnCreated() => this.Listen<TutorialEvent>(e =>
    {
        if (e.eventName == EventName)
            Latch();
    });
}
