namespace Mirevale.Core.Numbers;

/// <summary>An item and its weight for random selection.</summary>
public readonly record struct RandomEntry<T>(T item, int probability);
