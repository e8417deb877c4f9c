namespace Mirevale.Gameplay.View;

public partial class CameraFollow
{
    /// <summary>Strengths are meant for so many frames a second.</summary>
    const float ShakeRate = 60;

    readonly List<CameraShake> _cameraShakeList = [];
    Vector2 _cameraShakeOffset;

    Vector2 ShakeInFrame => _cameraShakeOffset * Clock.Delta * ShakeRate;

    public void ShakeCamera(CameraShakeArgs args) => _cameraShakeList.Add(new(args));

    public void ShakeCameraFromPreset(CameraShakePresetType type)
    {
        if (Game.contentManager.CameraShakePresets.Find(preset => preset.Type == type) is { } preset)
            ShakeCamera(preset.Args);
        else
            _log.Error($"CameraShake preset '{type}' is not found!");
    }

    void UpdateShakes()
    {
        if (!Game.Data.Settings.EnableCameraShake)
            _cameraShakeList.Clear();
        _cameraShakeList.RemoveAll(static shake => shake.HasEnded);
        _cameraShakeOffset = default;
        foreach (CameraShake shake in _cameraShakeList)
            _cameraShakeOffset += shake.Evaluate(Clock.Delta);
    }
}
