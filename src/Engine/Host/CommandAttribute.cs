namespace Engine;

/// <summary>Marks a static method that scripts can call under this name, with texts for its arguments.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandAttribute(string name) : Attribute { public string Name => name; }
