namespace Mirevale.Economy.Requirements;

/// <summary>A condition the player has to meet, e.g. to unlock a product or a level.</summary>
public abstract class Requirement : DataAsset
{
    public abstract RequirementCheckResult Check();
}
