namespace Mirevale.Ui.Audio;

/// <summary>The sounds that all screens share.</summary>
[NotBuilt]
public class UIMisc : Component
{
    public static UIMisc Instance;

    public void Init() => Instance = this;

    public void PlayClickSound()
    {
    }

    public void PlaySwooshSound()
    {
    }

    public void PlayPurchaseSound()
    {
    }

    public void PlayErrorSound()
    {
    }

    public void PlaySuccessSound()
    {
    }

    public void PlaySwitchSound()
    {
    }

    public void PlayDeleteSound()
    {
    }

    public void PlaySlowmoSound(bool inSound)
    {
    }

    public void PlayEquipSound(EEquipType type)
    {
    }
}
