namespace Engine;

/// <summary>Sets when a class's per-frame hooks run: lower numbers first. The default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int number) : Attribute { public int Number => number; }
