using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Keeps the camera ahead of the player as they fly up the chimney.</summary>
public class Level25Helper : LevelHelper
{
    [SceneCall]
    public void SetCameraSettings() => ShowView(new() { target = PlayerSpine, targetCamSize = 9, offset = new(3, 3), inTransitionTime = 0.2f });

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => this.Wait(SetCameraSettings, ArrivalTime));
}
