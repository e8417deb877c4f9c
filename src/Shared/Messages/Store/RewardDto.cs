namespace Tolvar.Shared;

/// <summary>A reward waiting in the inbox.</summary>
public class RewardDto
{
    public string? Id;
    public Reward? Reward;
    public string? Message;
    public DateTime CreatedAt;
}
