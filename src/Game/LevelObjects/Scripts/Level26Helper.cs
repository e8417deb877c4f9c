using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Keeps the camera centred in the shaft and ahead of the falling player. The origin is the middle of the shaft's opening.</summary>
public class Level26Helper : LevelHelper
{
    readonly SceneObject _cameraTarget = new("camera target");   // in the middle of the shaft, always level with the player

    [SceneCall]
    public void SetCameraSettings() => ShowView(new() { target = _cameraTarget, targetCamSize = 7, offset = new(0, -2.8f), inTransitionTime = 1 });

    protected override void OnCreated()
    {
        Object.Add(_cameraTarget);
        this.Listen<GameStartEvent>(_ => this.Wait(SetCameraSettings, ArrivalTime));
    }

    protected override void OnFrame()
    {
        if (PlayerSpine is not { } spine)
            return;
        _cameraTarget.Position = new(Object.Position.X, spine.Position.Y);
        bool shouldFollowPlayer = GameSystem.inst.HasEnded || CheatsController.Current.Fly;
        CameraFollow.inst!.target = shouldFollowPlayer ? spine : _cameraTarget;   // has to be set every frame, because stages and jumps make the camera follow the player again
    }
}
