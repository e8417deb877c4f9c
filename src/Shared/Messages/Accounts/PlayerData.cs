namespace Tolvar.Shared;

public class PlayerDataRequest : ApiRequestBase
{
    /// <summary>Null for the calling player.</summary>
    public int? PlayerId;

    public bool IncludeMapsPublishedByPlayer;
    public GetPlayerDataArgs? Args;
}

public class PlayerDataResponse : ApiResponseBase
{
    public PlayerModel? Player;
    public List<MapDto> Maps = [];
}
