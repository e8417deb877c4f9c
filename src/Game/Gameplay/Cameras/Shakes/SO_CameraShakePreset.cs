namespace Mirevale.Gameplay.Cameras.Shakes;

/// <summary>A reusable camera shake.</summary>
public class SO_CameraShakePreset : DataAsset
{
    public CameraShakePresetType Type;
    public CameraShakeArgs Args = new();
}
