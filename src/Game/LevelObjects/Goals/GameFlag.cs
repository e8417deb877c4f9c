using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Goals;

/// <summary>A flag the player must touch to win.</summary>
public class GameFlag : Component, ITriggerListener, IValidatable
{
    const float ColorTime = 0.5f, PunchTime = 0.9f;
    const float SwingAngle = 16, ParticleAngle = 90;   // degrees
    static readonly Vector2 StretchScale = new(-0.15f, 0.3f);

    public LayerSet activateMask;   // layers that can touch the flag
    public SceneObject Pole;   // the pole and everything on it
    public SpriteVisual flagCanvas;   // the cloth
    public SpriteVisual Emblem;
    public Color activatedColor;
    public Sprite? ActivatedEmblem;
    public float activateDelay = 0.2f;   // seconds before the touch counts
    public AudioInfoSO flagCollectAudioInfo;
    public SceneEvent OnActivate = new();   // raised immediately when the flag is touched

    /// <summary>Whether the flag has been touched. The level only counts the touch after <see cref="activateDelay"/>.</summary>
    public bool IsActivated { get; set; }

    public void TriggerEntered(Collider own, Collider other)
    {
        if (activateMask.Has(other.Object.Layer))
            ActivateFlag();
    }

    [SceneCall]
    public void ActivateFlag()
    {
        if (IsActivated)
            return;
        IsActivated = true;
        flagCanvas.TweenColor(activatedColor, ColorTime);
        (Emblem.Sprite, Emblem.Object.Flipped) = (ActivatedEmblem, Object.Mirrored);   // players can flip flags in their maps, but a tick must not be mirrored
        Pole.PunchScale(StretchScale, PunchTime, vibrato: 5);
        Pole.PunchAngle(-SwingAngle, PunchTime, vibrato: 4);
        FX.Particle("Flag", flagCanvas.Object.Position, ParticleAngle);
        TimedTaskManager.instance.RunAction(NotifyGame, activateDelay);
        AudioManager.Instance.PlayAt(flagCollectAudioInfo, Object.Position);
        OnActivate.Invoke();
    }

    void NotifyGame()
    {
        if (this.Exists())
            GameSystem.inst.ActivateGameFlag(this);
    }

    public IEnumerable<string> Validate()
    {
        if (activateMask == default)
            yield return "activateMask is empty, so nobody can activate the flag.";
    }
}
