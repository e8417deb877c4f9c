using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Maps;

/// <summary>Shows published maps, also to guests.</summary>
[ApiController]
public class CatalogueController(Catalogue catalogue, Featurings featurings, Database database, ServerFolder folder) : ControllerBase
{
    Asker Asker => Asker.Of(Request, folder.Settings);

    [HttpPost(ApiPaths.MapsList)]
    public ListMapsResponse List(ListMapsRequest request) => catalogue.List(request, Asker);

    [HttpPost(ApiPaths.MapsGet)]
    public GetMapsDataResponse Get(GetMapsDataRequest request) => new() { Maps = catalogue.Get([.. (request.MapIds ?? []).Take(100)], Asker) };

    [HttpPost(ApiPaths.MapsFeatured)]
    public async Task<FeaturedMapsResponse> Featured(FeaturedMapsRequest request, CancellationToken end)
    {
        await featurings.ChooseIfNew(database, end);
        (MapFeatureType Type, int Map)[] all =
        [
            .. from type in (MapFeatureType[])[MapFeatureType.Daily, MapFeatureType.Weekly, MapFeatureType.WeRecommend] from map in featurings.Now(type) select (type, map),
            .. from map in featurings.Near(Asker.Language) select (MapFeatureType.PopularInYourRegion, map),
        ];
        Dictionary<int, MapDto> maps = catalogue.Get([.. all.Select(static each => each.Map)], Asker).ToDictionary(static map => map.Id);
        return new() { Featurings = [.. from each in all where maps.ContainsKey(each.Map) select new MapFeaturingDto { Type = each.Type, Map = maps[each.Map] }] };   // one may have been hidden since
    }
}
