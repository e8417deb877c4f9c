namespace Mirevale.EngineDemo;

/// <summary>A flag that changes its look when the goal is reached.</summary>
public sealed class GoalFlag : Component
{
    public Sprite Reached;

    [SceneCall]
    public void Raise()
    {
        Get<SpriteVisual>()!.Sprite = Reached;
        Get<AudioSource>()!.Play();
        Object.PunchScale(new(0.15f), 0.4f, vibrato: 3);
    }
}
