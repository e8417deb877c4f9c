namespace Mirevale.Economy.Requirements;

public class RequirementCheckResult
{
    public bool Success;

    /// <summary>Tells the player what's still missing. May be empty.</summary>
    public string Message = "";
    public Sprite? MessageImage;
    public float Progress;   // fraction of the target reached, or 0 if there is no target
}
