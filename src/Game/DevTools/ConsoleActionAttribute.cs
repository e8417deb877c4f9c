namespace Mirevale.DevTools;

/// <summary>Adds a button to the developer console that calls the method, which must be public, static and without parameters.</summary>
[AttributeUsage(AttributeTargets.Method)]
public class ConsoleActionAttribute(int order) : Attribute
{
    public readonly int Order = order;
}
