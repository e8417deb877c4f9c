namespace Mirevale.Stick.Core.Hands;

public class InteractResult
{
    public bool Success;

    public static InteractResult Failed() => new();
}
