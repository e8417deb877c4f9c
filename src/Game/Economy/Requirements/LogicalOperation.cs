namespace Mirevale.Economy.Requirements;

public enum LogicalOperation
{
    And = 1,
    Or = 2,
}
