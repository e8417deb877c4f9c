namespace Mirevale.Economy.Requirements;

/// <summary>Something that must hold before the player gets what it guards.</summary>
public abstract class Requirement : DataAsset
{
    public abstract RequirementCheckResult Check();
}
