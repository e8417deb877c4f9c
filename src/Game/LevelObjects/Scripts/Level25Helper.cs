using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever flies up the chimney sees what is above him.</summary>
public class Level25Helper : LevelHelper
{
    [SceneCall]
    public void SetCameraSettings() => ShowView(new() { target = PlayerSpine, targetCamSize = 9, offset = new(3, 3), inTransitionTime = 0.2f });

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => this.Wait(SetCameraSettings, ArrivalTime));
}
