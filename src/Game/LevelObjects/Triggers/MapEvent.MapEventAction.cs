namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    public record MapEventAction
    {
        /// <summary>In seconds of the game.</summary>
        public float invokeDelay;
        public SceneEvent actionEvent = new();
    }
}
