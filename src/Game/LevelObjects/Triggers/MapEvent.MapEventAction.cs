namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    public record MapEventAction
    {
        public float invokeDelay;   // seconds
        public SceneEvent actionEvent = new();
    }
}
