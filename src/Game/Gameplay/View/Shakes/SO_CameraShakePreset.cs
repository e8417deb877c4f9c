namespace Mirevale.Gameplay.View.Shakes;

/// <summary>A shake that many share.</summary>
public class SO_CameraShakePreset : DataAsset
{
    public CameraShakePresetType Type;
    public CameraShakeArgs Args = new();
}
