namespace Mirevale.Maps;

[NotBuilt]
public class MapManager : Component
{
    public static MapManager inst;

    public Task InitAsync()
    {
        inst = this;
        return Task.CompletedTask;
    }

    public void OneSecondTick()
    {
    }

    public void RemoveAndClearAllMapsFiles()
    {
    }
}
