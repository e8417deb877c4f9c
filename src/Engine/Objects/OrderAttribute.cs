namespace Engine;

/// <summary>Place of a class among the others in its frame hooks: lower ones run first, 0 is where the others are.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int number) : Attribute { public int Number => number; }
