namespace Mirevale.Gameplay;

/// <summary>Plays as long as the level lasts, and more wildly in a hard one.</summary>
public class LevelMusic : Component
{
    public AudioSource Source;

    /// <summary>For levels of no difficulty.</summary>
    public Sound Plain;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Begin());

    void Begin()
    {
        Source.Sound = GameSystem.inst.CurrentLevelInfo.difficulty?.Music ?? Plain;
        Source.Play();
    }
}
