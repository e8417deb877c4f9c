using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>Lists published maps, even for guests.</summary>
[ApiController]
public class CatalogueController(Catalogue catalogue, FeaturedMaps featuredMaps, Database database, ServerFolder folder) : ControllerBase
{
    Viewer Viewer => Viewer.From(Request, folder.Settings);

    [HttpPost(ApiPaths.MapsList)]
    public ListMapsResponse List(ListMapsRequest request) => catalogue.List(request, Viewer);

    [HttpPost(ApiPaths.MapsGet)]
    public GetMapsDataResponse Get(GetMapsDataRequest request) => new() { Maps = catalogue.Get([.. (request.MapIds ?? []).Take(100)], Viewer) };

    [HttpPost(ApiPaths.MapsFeatured)]
    public async Task<FeaturedMapsResponse> Featured(FeaturedMapsRequest request, CancellationToken cancellationToken)
    {
        await featuredMaps.ChooseIfDue(database, cancellationToken);
        (MapFeatureType Type, int Map)[] all =
        [
            .. from type in (MapFeatureType[])[MapFeatureType.Daily, MapFeatureType.Weekly, MapFeatureType.WeRecommend] from map in featuredMaps.GetCurrent(type) select (type, map),
            .. from map in featuredMaps.GetPopular(Viewer.Language) select (MapFeatureType.PopularInYourRegion, map),
        ];
        Dictionary<int, MapDto> maps = catalogue.Get([.. all.Select(static each => each.Map)], Viewer).ToDictionary(static map => map.Id);
        return new() { Featurings = [.. from each in all where maps.ContainsKey(each.Map) select new MapFeaturingDto { Type = each.Type, Map = maps[each.Map] }] };   // a map may have been hidden in the meantime
    }
}
