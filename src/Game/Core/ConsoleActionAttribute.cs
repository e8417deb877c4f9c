namespace Mirevale.Core;

/// <summary>Adds a button for the method to the developer console. The method must be public and static, and have no parameters.</summary>
[AttributeUsage(AttributeTargets.Method)]
public class ConsoleActionAttribute(int order) : Attribute
{
    public readonly int Order = order;
}
