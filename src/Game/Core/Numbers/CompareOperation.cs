namespace Mirevale.Core.Numbers;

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
