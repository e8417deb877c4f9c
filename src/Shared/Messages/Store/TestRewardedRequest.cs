namespace Tolvar.Shared;

/// <summary>Tells of an advertisement that was watched, and what it earns.</summary>
public class TestRewardedRequest : ApiRequestBase
{
    public string? Currency;
    public int Amount;
}
