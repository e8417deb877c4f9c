namespace Mirevale.Economy.Requirements;

/// <summary>Combines several requirements. The player has to meet either all of them or at least one.</summary>
public class Requirement_Composite : Requirement
{
    public LogicalOperation Operation = LogicalOperation.And;
    public List<Requirement> Requirements = [];

    /// <summary>Checks all requirements. The message lists every unmet one, even if the player only has to meet one of them.</summary>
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
