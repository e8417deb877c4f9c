namespace Mirevale.LevelObjects.Interaction;

public class InteractResult
{
    public bool Success;

    public static InteractResult Failed() => new();
}
