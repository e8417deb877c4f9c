using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Gameplay.Cameras;

public partial class CameraFollow
{
    const float ShakeRate = 60;   // frames per second; shake strengths are tuned for this frame rate

    readonly List<CameraShake> _cameraShakeList = [];
    Vector2 _cameraShakeOffset;

    /// <summary>The camera offset currently caused by shakes.</summary>
    Vector2 _appliedShake;

    /// <summary>The real time since the last frame, or 0 during pauses. In game time, slow motion would swallow most shakes.</summary>
    static float UnpausedDelta => Clock.IsPaused ? 0 : Clock.RealDelta;

    public void ShakeCamera(CameraShakeArgs args) => _cameraShakeList.Add(new(args));

    public void ShakeCameraFromPreset(CameraShakePresetType type)
    {
        if (Game.contentManager.CameraShakePresets.Find(preset => preset.Type == type) is { } preset)
            ShakeCamera(preset.Args);
        else
            _log.Error($"CameraShake preset '{type}' is not found!");
    }

    /// <summary>Adds the current shakes to the offset, which otherwise decays at the follow speed.</summary>
    Vector2 UpdateAppliedShake() => _appliedShake = _appliedShake * (1 - GetFollowRatio(UnpausedDelta)) + _cameraShakeOffset * UnpausedDelta * ShakeRate;

    void UpdateShakes()
    {
        if (!Game.Data.Settings.EnableCameraShake)
            _cameraShakeList.Clear();
        _cameraShakeList.RemoveAll(static shake => shake.HasEnded);
        _cameraShakeOffset = default;
        foreach (CameraShake shake in _cameraShakeList)
            _cameraShakeOffset += shake.Evaluate(UnpausedDelta);
    }
}
