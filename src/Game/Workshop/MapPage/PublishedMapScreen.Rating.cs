using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Api;

namespace Mirevale.Workshop.MapPage;

/// <summary>Handles the player's rating of the map.</summary>
public partial class PublishedMapScreen
{
    void AskForRating()
    {
        if (!Network.MakeSureIsLogged(new(MFormat.FeatureName("RateMaps"))))
            return;
        if (OnlineMap!.IsOwnedByCurrentPlayer)
            ScreenManager.inst.Create(new RateScreenData { TitleText = MFormat.Localize("RateMap.Title"), OnRate = index => Rate(index + 1).Forget() });
        else
            MessageScreen.Warning(MFormat.Localize("Map"), MFormat.Localize("BuyToRate"));
    }

    async Task Rate(int stars)
    {
        MapDto map = OnlineMap!;
        Response<RateMapResponse> response = await Network.ApiClient!.RateMap(new() { MapId = map.Id, Rating = stars });
        if (response.Value is not { } rated)
            return;
        if (rated.Type != RateMapResponse.Outcome.Success)
        {
            MessageScreen.Warning(MFormat.Localize("Message.RateMapFailed.Title"), MFormat.Localize($"Message.{rated.Type}"));
            return;
        }
        map.AvgRating = (map.AvgRating * map.Ratings + stars) / (map.Ratings + 1);
        (map.Ratings, map.RatingByCurrentPlayer) = (map.Ratings + 1, stars);
        MapManager.inst.NotifyMapsChanged();
        if (this.Exists())
            Draw();
    }

    [GeneratedTextKeys("Message.")]
    static IEnumerable<string> RefusalReasons => Enum.GetNames<RateMapResponse.Outcome>().Where(static name => name != nameof(RateMapResponse.Outcome.Success));
}
