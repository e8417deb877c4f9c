namespace Tolvar.Shared;

/// <summary>Reports a watched ad and the reward it earns.</summary>
public class TestRewardedRequest : ApiRequestBase
{
    public string? Currency;
    public int Amount;
}
