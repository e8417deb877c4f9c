namespace Mirevale.Core;

/// <summary>The flows that cross screens: the login gate, the way into the create hub and back to a map.</summary>
[NotBuilt]
public class FlowManager : Component
{
    public static FlowManager inst;
}
