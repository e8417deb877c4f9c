namespace Tolvar.Shared;

/// <summary>The position of a setting on the screen.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EditScreenOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
