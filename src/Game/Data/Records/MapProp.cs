using Mirevale.LevelObjects.Props;

namespace Mirevale.Data.Records;

public class MapProp
{
    public int SpawnpointId;
    public PropType Type;
}
