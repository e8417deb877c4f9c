namespace Mirevale.LevelObjects.Scripts;

/// <summary>Shows more of the valley while the player rides up on a lift.</summary>
public class Level20Helper : LevelHelper
{
    [SceneCall]
    public void OnGrabMovingPlatform() => ShowView(new() { target = PlayerSpine, targetCamSize = 9, offset = new(3, 3), inTransitionTime = 0.2f });
}
