namespace Mirevale.Ui.Effects;

[NotBuilt]
public class EffectsManager : SinglentonComponent<EffectsManager>
{
    /// <summary>If the player allows it, and the device can.</summary>
    public static void Vibrate(HapticPreset preset)
    {
    }

    public static void VibrateShort()
    {
    }

    /// <summary>Shows a particle effect, turned by an angle and set up by the action. With a delay, one that follows the last of its kind too soon is left out.</summary>
    public void SummonParticle<T>(Vector2 position, float rotation, Action<T>? action, bool useDelay) where T : EnginePoolObject
    {
    }

    /// <summary>Looks closely at something for a moment, in slow motion.</summary>
    public void ActionMomentEffect(SceneObject trackTarget, float camSize)
    {
    }
}
