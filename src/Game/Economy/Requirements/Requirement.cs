namespace Mirevale.Economy.Requirements;

/// <summary>A condition for something, e.g. for unlocking a product or a level.</summary>
public abstract class Requirement : DataAsset
{
    public abstract RequirementCheckResult Check();
}
