namespace Engine;

/// <summary>Marks a static property, or a method without arguments, whose value scripts can read under this name.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ProbeAttribute(string name) : Attribute { public string Name => name; }
