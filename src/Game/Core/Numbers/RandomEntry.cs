namespace Mirevale.Core.Numbers;

/// <summary>An item and how many tickets it has in a draw.</summary>
public readonly record struct RandomEntry<T>(T item, int probability);
