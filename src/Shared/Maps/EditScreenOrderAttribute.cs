namespace Tolvar.Shared;

/// <summary>A setting's position on the settings screen.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EditScreenOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
