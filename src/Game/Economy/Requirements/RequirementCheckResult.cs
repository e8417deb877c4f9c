namespace Mirevale.Economy.Requirements;

public class RequirementCheckResult
{
    public bool Success;

    /// <summary>Tells the player what they still need. May be empty.</summary>
    public string Message = "";
    public Sprite? MessageImage;
    public float Progress;   // 1 when the requirement is met, or more if exceeded
}
