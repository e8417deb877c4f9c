namespace Mirevale.Data.Records;

public class SettingsData : SaveData
{
    public bool EnableBlood;
    public bool EnableVibration;

    /// <summary>Shows the slider for the stiffness of the figure's joints.</summary>
    public bool EnableStiffnessController;

    public bool EnablePostProcess;
    public bool EnableCameraShake;
    public bool EnableMusic;

    /// <summary>From 0 to 1.</summary>
    public float Volume;

    /// <summary>As a code; none until the player chooses one.</summary>
    public string? Language;
}
