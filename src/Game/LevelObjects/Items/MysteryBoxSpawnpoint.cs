namespace Mirevale.LevelObjects.Items;

/// <summary>A place where a mystery box can appear.</summary>
public class MysteryBoxSpawnpoint : Component
{
    public bool CanSpawn = true;
    public SceneObject Root;
}
