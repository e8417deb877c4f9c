namespace Mirevale.Gameplay.View;

/// <summary>Scattered things at the same distance.</summary>
public class ParalaxLayer
{
    /// <summary>How far they move for each metre of the camera, the other way.</summary>
    public float motion;
    public int itemsCount;

    public readonly List<SceneObject> items = [];
}
