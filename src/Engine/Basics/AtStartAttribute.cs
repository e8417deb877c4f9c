namespace Engine;

/// <summary>
/// Marks a static method to call whenever the engine starts afresh, as it does for every test. It resets the class's static state and registers its callbacks.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtStartAttribute : Attribute;
