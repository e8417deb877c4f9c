namespace Tolvar.Shared;

/// <summary>A reward granted by the server, for the inbox.</summary>
public class RewardDto
{
    public string? Id;
    public Reward? Reward;
    public string? Message;
    public DateTime CreatedAt;
}
