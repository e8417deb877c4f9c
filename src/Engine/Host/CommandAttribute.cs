namespace Engine;

/// <summary>Marks a static method that scripts can call by this name. Its arguments are converted from text.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandAttribute(string name) : Attribute { public string Name => name; }
