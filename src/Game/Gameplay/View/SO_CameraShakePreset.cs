namespace Mirevale.Gameplay.View;

public class SO_CameraShakePreset : DataAsset
{
    public CameraShakePresetType Type;
}
