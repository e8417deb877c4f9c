using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Who falls down the shaft sees what he falls towards.</summary>
public class Level26Helper : LevelHelper
{
    [SceneCall]
    public void SetCameraSettings() => Show(new() { target = FiguresBack, targetCamSize = 9, offset = new(3, -3), inTransitionTime = 1 });

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => this.Wait(SetCameraSettings, ArrivalTime));
}
