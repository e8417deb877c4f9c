using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Goals;

/// <summary>A flag that must be touched to win.</summary>
public class GameFlag : Component, ITriggerListener, IValidatable
{
    const float ColorTime = 0.5f, PunchTime = 0.9f;

    /// <summary>In degrees.</summary>
    const float SwingAngle = 16, ParticleAngle = 90;
    static readonly Vector2 StretchScale = new(-0.15f, 0.3f);

    /// <summary>Who can touch it.</summary>
    public LayerSet activateMask;

    /// <summary>The pole with all that is on it.</summary>
    public SceneObject Pole;

    /// <summary>Its cloth.</summary>
    public SpriteVisual flagCanvas;
    public Color activatedColor;

    /// <summary>Until the level hears of it, in seconds of the game.</summary>
    public float activateDelay = 0.2f;
    public AudioInfoSO flagCollectAudioInfo;

    /// <summary>At the touch.</summary>
    public SceneEvent OnActivate = new();

    /// <summary>Set at the touch; the level hears of it a moment later.</summary>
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
        Pole.PunchScale(StretchScale, PunchTime, vibrato: 5);
        Pole.PunchAngle(-SwingAngle, PunchTime, vibrato: 4).Then(() => Pole.LocalAngle = 0);   // what it stands on may have tilted meanwhile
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
            yield return "activateMask is empty: nobody can touch the flag.";
    }
}
