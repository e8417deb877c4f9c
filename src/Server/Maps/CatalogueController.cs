using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>Lists published maps, even for guests.</summary>
[ApiController]
public class CatalogueController(MapCatalogue catalogue, FeaturedMaps featuredMaps, Database database, ServerFolder folder) : ControllerBase
{
    Viewer Viewer => Viewer.From(Request, folder.Settings);

    [HttpPost(ApiPaths.MapsList)]
    public ListMapsResponse ListMaps(ListMapsRequest request) => catalogue.List(request, Viewer);

    [HttpPost(ApiPaths.MapsGet)]
    public GetMapsDataResponse GetMaps(GetMapsDataRequest request) => new() { Maps = catalogue.Get([.. (request.MapIds ?? []).Take(100)], Viewer) };

    [HttpPost(ApiPaths.MapsFeatured)]
    public async Task<FeaturedMapsResponse> GetFeaturedMaps(FeaturedMapsRequest request, CancellationToken cancellationToken)
    {
        await featuredMaps.ChooseMapsIfDue(database, cancellationToken);
        (MapFeatureType Type, int Map)[] features =
        [
            .. from type in (MapFeatureType[])[MapFeatureType.Daily, MapFeatureType.Weekly, MapFeatureType.WeRecommend] from map in featuredMaps.GetCurrentMaps(type) select (type, map),
            .. from map in featuredMaps.GetPopularMaps(Viewer.Language) select (MapFeatureType.PopularInYourRegion, map),
        ];
        Dictionary<int, MapDto> maps = catalogue.Get([.. features.Select(static feature => feature.Map)], Viewer).ToDictionary(static map => map.Id);
        return new() { Featurings = [.. from feature in features where maps.ContainsKey(feature.Map) select new MapFeaturingDto { Type = feature.Type, Map = maps[feature.Map] }] };   // a map may have been hidden in the meantime
    }
}
