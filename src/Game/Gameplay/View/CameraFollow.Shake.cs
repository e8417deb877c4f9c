using Mirevale.Gameplay.View.Shakes;

namespace Mirevale.Gameplay.View;

public partial class CameraFollow
{
    /// <summary>Strengths are meant for so many frames a second.</summary>
    const float ShakeRate = 60;

    readonly List<CameraShake> _cameraShakeList = [];
    Vector2 _cameraShakeOffset;

    /// <summary>How far shakes have brought the camera off its way.</summary>
    Vector2 _appliedShake;

    /// <summary>None passes in a pause. In game time, slow motion would leave nothing of a shot.</summary>
    static float RealDelta => Clock.IsPaused ? 0 : Clock.RealDelta;

    public void ShakeCamera(CameraShakeArgs args) => _cameraShakeList.Add(new(args));

    public void ShakeCameraFromPreset(CameraShakePresetType type)
    {
        if (Game.contentManager.CameraShakePresets.Find(preset => preset.Type == type) is { } preset)
            ShakeCamera(preset.Args);
        else
            _log.Error($"CameraShake preset '{type}' is not found!");
    }

    /// <summary>Pushed by the shakes, it comes back as fast as it follows.</summary>
    Vector2 UpdateAppliedShake() => _appliedShake = _appliedShake * (1 - GetFollowRatio(RealDelta)) + _cameraShakeOffset * RealDelta * ShakeRate;

    void UpdateShakes()
    {
        if (!Game.Data.Settings.EnableCameraShake)
            _cameraShakeList.Clear();
        _cameraShakeList.RemoveAll(static shake => shake.HasEnded);
        _cameraShakeOffset = default;
        foreach (CameraShake shake in _cameraShakeList)
            _cameraShakeOffset += shake.Evaluate(RealDelta);
    }
}
