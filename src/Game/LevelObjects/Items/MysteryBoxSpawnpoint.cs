namespace Mirevale.LevelObjects.Items;

/// <summary>Where a mystery box can stand.</summary>
public class MysteryBoxSpawnpoint : Component
{
    public bool CanSpawn = true;
    public SceneObject Root;
}
