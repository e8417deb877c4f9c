namespace Mirevale.Economy.Requirements;

public class RequirementCheckResult
{
    public bool Success;

    /// <summary>Tells the player what's still missing. May be empty.</summary>
    public string Message = "";
    public Sprite? MessageImage;
    public float Progress;   // 1 or more if the requirement is met
}
