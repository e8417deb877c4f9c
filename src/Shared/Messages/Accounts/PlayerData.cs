namespace Tolvar.Shared;

public class PlayerDataRequest : ApiRequestBase
{
    /// <summary>The requested player, or null for the caller.</summary>
    public int? PlayerId;

    public bool IncludeMapsPublishedByPlayer;
    public GetPlayerDataArgs? Args;
}

public class PlayerDataResponse : ApiResponseBase
{
    public PlayerModel? Player;
    public List<MapDto> Maps = [];
}
