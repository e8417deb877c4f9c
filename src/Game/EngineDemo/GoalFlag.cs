namespace Mirevale.EngineDemo;

/// <summary>A flag that changes its sprite when the goal is reached.</summary>
public sealed class GoalFlag : Component
{
    public Sprite ReachedSprite;

    [SceneCall]
    public void Raise()
    {
        Get<SpriteVisual>()!.Sprite = ReachedSprite;
        Get<AudioSource>()!.Play();
        Object.PunchScale(new(0.15f), 0.4f, vibrato: 3);
    }
}
