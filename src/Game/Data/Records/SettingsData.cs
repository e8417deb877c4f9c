namespace Mirevale.Data.Records;

public class SettingsData : SaveData
{
    public bool EnableBlood;
    public bool EnableVibration;
    public bool EnableStiffnessController;   // show the slider for the stiffness of the figure's joints

    public bool EnablePostProcess;
    public bool EnableCameraShake;
    public bool EnableMusic;
    public float Volume;   // 0 to 1
    public string? Language;   // language code; null until one is chosen
}
