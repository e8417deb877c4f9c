namespace Mirevale.LevelObjects.Scripts;

/// <summary>Shows more of the valley to players riding up on a lift.</summary>
public class Level20Helper : LevelHelper
{
    [SceneCall]
    public void OnGrabMovingPlatform() => ShowView(new() { target = PlayerSpine, targetCamSize = 9, offset = new(3, 3), inTransitionTime = 0.2f });
}
