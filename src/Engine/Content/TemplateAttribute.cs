namespace Engine;

/// <summary>Marks the static method that builds the template with this path.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string path) : Attribute { public string Path => path; }
