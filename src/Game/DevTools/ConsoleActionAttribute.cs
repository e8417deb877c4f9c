namespace Mirevale.DevTools;

/// <summary>Puts a public static method without parameters on a button of the developer console.</summary>
[AttributeUsage(AttributeTargets.Method)]
public class ConsoleActionAttribute(int order) : Attribute
{
    public readonly int Order = order;
}
