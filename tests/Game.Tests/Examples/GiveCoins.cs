namespace Mirevale.Tests.Examples;

public class GiveCoinsRequest : ApiRequestBase
{
    public int PlayerId;
    public long Amount;
}

public class GiveCoinsResponse(GiveCoinsResponse.Outcome type) : ApiResponseEnum<GiveCoinsResponse.Outcome>(type)
{
    public enum Outcome { Success = 0, PlayerNotFound = 1, NotEnoughCoins = 2 }
}
