namespace Mirevale.Gameplay.Cameras.Shakes;

public enum CameraShakePresetType
{
    Light = 0,
    Medium = 1,
    Heavy = 2,
}
