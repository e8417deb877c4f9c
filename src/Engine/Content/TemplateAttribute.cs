namespace Engine;

/// <summary>Marks a static method that builds a tree, under the path by which it is asked for.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string path) : Attribute { public string Path => path; }
