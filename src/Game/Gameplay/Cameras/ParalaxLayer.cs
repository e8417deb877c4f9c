namespace Mirevale.Gameplay.Cameras;

/// <summary>A layer of background items at the same distance.</summary>
public class ParalaxLayer
{
    /// <summary>How far the items move in the opposite direction for every metre the camera moves.</summary>
    public float motion;
    public int itemsCount;

    public readonly List<SceneObject> items = [];
}
