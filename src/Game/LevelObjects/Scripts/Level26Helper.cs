using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Who falls down the shaft sees what he falls towards. It stays in the middle of the picture, however he is thrown about in it. Its origin is the middle of its mouth.</summary>
public class Level26Helper : LevelHelper
{
    /// <summary>Sinks down the middle of the shaft beside him.</summary>
    readonly SceneObject _cameraTarget = new("plumb");

    [SceneCall]
    public void SetCameraSettings() => ShowView(new() { target = _cameraTarget, targetCamSize = 7, offset = new(0, -2.8f), inTransitionTime = 1 });

    protected override void OnCreated()
    {
        Object.Add(_cameraTarget);
        this.Listen<GameStartEvent>(_ => this.Wait(SetCameraSettings, ArrivalTime));
    }

    protected override void OnFrame()
    {
        if (PlayerSpine is not { } back)
            return;
        _cameraTarget.Position = new(Object.Position.X, back.Position.Y);
        bool shouldFollowPlayer = GameSystem.inst.HasEnded || CheatsController.Current.Fly;
        CameraFollow.inst!.target = shouldFollowPlayer ? back : _cameraTarget;    // every blow and every step would lead it back to him
    }
}
