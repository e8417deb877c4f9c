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
}
