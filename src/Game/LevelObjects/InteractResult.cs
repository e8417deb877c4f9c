namespace Mirevale.LevelObjects;

public class InteractResult
{
    public bool Success;

    public static InteractResult Failed() => new();
}
