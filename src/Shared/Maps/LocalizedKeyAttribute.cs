namespace Tolvar.Shared;

/// <summary>The localisation key of a setting's label.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LocalizedKeyAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
