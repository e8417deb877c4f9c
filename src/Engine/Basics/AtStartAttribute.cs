namespace Engine;

/// <summary>Marks a static method that runs at every clean start: it resets the statics of its class and joins what it belongs to.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtStartAttribute : Attribute;
