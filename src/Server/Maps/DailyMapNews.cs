using System.Globalization;
using Mirevale.Server.Core;
using Newtonsoft.Json.Linq;

namespace Mirevale.Server.Maps;

/// <summary>Creates the first news page, which features the map of the day. The daily change triggers the news badge, which brings players back.</summary>
public sealed class DailyMapNews(MapCatalogue catalogue, FeaturedMaps featuredMaps, Database database, TimeProvider time)
{
    static readonly LocalizedTexts<DailyMapText> Texts = new("TodaysMap.json");

    /// <summary>Creates the page, or returns null if there are no maps yet.</summary>
    public async Task<JObject?> CreatePage(Viewer viewer, CancellationToken cancellationToken)
    {
        await featuredMaps.ChooseMapsIfDue(database, cancellationToken);
        if (catalogue.Get([.. featuredMaps.GetCurrentMaps(MapFeatureType.Daily)], viewer) is not [var map, ..])
            return null;
        string today = time.GetUtcNow().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        DailyMapText text = Texts.Get(viewer.Language);
        string link = SharedUtils.GetMapUrl(viewer.BaseUrl, map.Id);
        return JObject.FromObject(new
        {
            Id = $"map-{today}",
            Title = $"{text.Title}: {map.Name}",
            Date = today,
            BackgroundColor = "#7A3E4E",
            Blocks = new object[]
            {
                new { Type = "Background", Height = 394, Element = new { Type = "Poster", Url = map.PreviewImage?.Path, Link = link } },
                new { Type = "Title", Text = $"{text.Title}: {map.Name}", Size = 44, Color = "#FFF4DE", PaddingTop = 396, PaddingBottom = 4 },
                new { Type = "Gallery", PaddingHorizontal = 40, Elements = map.Screenshots!.Take(3).Select(picture => new { Type = "Image", Url = picture.Path, Link = link }) },
                new
                {
                    Type = "Gallery", PaddingHorizontal = 40, PaddingTop = 10,
                    Elements = new object[] { new { Type = "Text", Title = text.About, Text = map.Description }, new { Type = "Button", Title = text.Go, Link = link } },
                },
            },
        });
    }
}
