namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever is carried up sees more of the valley.</summary>
public class Level20Helper : LevelHelper
{
    [SceneCall]
    public void OnGrabMovingPlatform() => ShowView(new() { target = PlayerSpine, targetCamSize = 9, offset = new(3, 3), inTransitionTime = 0.2f });
}
