namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever flies up the chimney sees what is above him.</summary>
public class Level25Helper : LevelHelper
{
    [SceneCall]
    public void SetCameraSettings() => Show(FiguresBack, 9, new(3, 3));
}
