namespace Engine;

/// <summary>Marks a static property or parameterless method whose value scripts can read by this name.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ProbeAttribute(string name) : Attribute { public string Name => name; }
