namespace Mirevale.Gameplay.View.Shakes;

public enum CameraShakePresetType
{
    Light = 0,
    Medium = 1,
    Heavy = 2,
}
