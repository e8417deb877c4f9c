namespace Tolvar.Shared;

/// <summary>Shows a setting only while the named switch is on.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DisplayIfAttribute(string fieldName) : Attribute
{
    public string FieldName { get; } = fieldName;
}
