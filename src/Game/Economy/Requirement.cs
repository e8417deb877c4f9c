namespace Mirevale.Economy;

/// <summary>Something that must hold before the player gets what it guards.</summary>
public abstract class Requirement : DataAsset
{
    public abstract RequirementCheckResult Check();
}
