namespace Mirevale.Core.Numbers;

/// <summary>How a condition compares a value with its own.</summary>
public enum CompareOperation
{
    None = 0,
    Equals = 1,
    NotEquals = 2,
    Less = 3,
    Greater = 4,
    EqualOrLess = 5,
    EqualOrGreater = 6,
}
