using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Ui.Audio;

namespace Mirevale.LevelObjects.Goals;

/// <summary>A flag that must be touched to win.</summary>
public class GameFlag : Component, ITriggerListener, IChecked
{
    const float ColorTime = 0.5f;

    /// <summary>Who can touch it.</summary>
    public LayerSet activateMask;

    /// <summary>Its cloth.</summary>
    public SpriteVisual flagCanvas;
    public Color activatedColor;

    /// <summary>Until the level hears of it, in seconds of the game.</summary>
    public float activateDelay = 0.2f;
    public AudioInfoSO flagCollectAudioInfo;

    /// <summary>Set at the touch; the level hears of it a moment later.</summary>
    public bool IsActivated { get; set; }

    public void TriggerEntered(Collider own, Collider other)
    {
        if (!IsActivated && activateMask.Has(other.Object.Layer))
            ActivateFlag();
    }

    [SceneCall]
    public void ActivateFlag()
    {
        IsActivated = true;
        flagCanvas.TweenColor(activatedColor, ColorTime);
        TimedTaskManager.instance.RunAction(Report, activateDelay);
        AudioManager.Instance.Play(flagCollectAudioInfo, new() { IsSpatial = true, Position = Object.Position });
    }

    void Report()
    {
        if (this.Exists())
            GameSystem.inst.ActivateGameFlag(this);
    }

    public IEnumerable<string> Mistakes()
    {
        if (activateMask == default)
            yield return "activateMask is empty: nobody can touch the flag.";
    }
}
