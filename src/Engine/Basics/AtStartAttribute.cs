namespace Engine;

/// <summary>Marks a static method to run at every clean start, where it resets the class's static state and registers its callbacks.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtStartAttribute : Attribute;
