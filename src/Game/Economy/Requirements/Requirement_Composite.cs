namespace Mirevale.Economy.Requirements;

/// <summary>All of several, or any.</summary>
public class Requirement_Composite : Requirement
{
    public LogicalOperation Operation = LogicalOperation.And;
    public List<Requirement> Requirements = [];

    /// <summary>Tells of every one that fails, even if others are enough.</summary>
    public override RequirementCheckResult Check()
    {
        List<RequirementCheckResult> results = [.. Requirements.Select(static requirement => requirement.Check())];
        return new()
        {
            Success = Operation == LogicalOperation.And ? results.TrueForAll(static result => result.Success) : results.Exists(static result => result.Success),
            Message = string.Concat(results.Where(static result => !result.Success).Select(static result => result.Message + Environment.NewLine)),
        };
    }
}
