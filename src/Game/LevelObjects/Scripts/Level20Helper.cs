namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever is carried up sees more of the valley.</summary>
public class Level20Helper : LevelHelper
{
    [SceneCall]
    public void OnGrabMovingPlatform() => Show(FiguresBack, 9, new(3, 3));
}
