namespace Mirevale.Core.Numbers;

/// <summary>An item that can be picked at random, and its weight.</summary>
public readonly record struct RandomEntry<T>(T item, int probability);
