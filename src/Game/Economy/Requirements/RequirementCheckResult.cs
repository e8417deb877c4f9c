namespace Mirevale.Economy.Requirements;

public class RequirementCheckResult
{
    public bool Success;

    /// <summary>What is missing, for the player.</summary>
    public string Message = "";
    public Sprite? MessageImage;

    /// <summary>Towards the target; above 1 beyond it.</summary>
    public float Progress;
}
