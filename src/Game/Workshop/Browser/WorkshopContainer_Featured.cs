using Mirevale.Ui.Layout;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>Lists the maps of the day and the week, followed by other recommendations.</summary>
public class WorkshopContainer_Featured : WorkshopContainer
{
    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_Featured;

    protected override void OnOpen() => Load(static async () => (await Client.ListFeaturedMaps(new())).Value?.Featurings, Draw).Forget();

    void Draw(List<MapFeaturingDto>? featurings)
    {
        if (featurings is not { Count: > 0 })
        {
            Gallery.Draw(featurings == null ? CreateNoResponseGroup() : new GroupModel("", MFormat.Localize("MapsListIsEmpty"), []));
            return;
        }
        Gallery.Clear();
        SceneObject highlights = Gallery.Container.Add(new SceneObject("highlights") { new Row { Spacing = 24 }, new Column { Spacing = 12 }, new OrientationLayout() });
        foreach (IGrouping<MapFeatureType, MapFeaturingDto> group in featurings.Where(static featuring => featuring.Map != null).DistinctBy(static featuring => featuring.Map!.Id).GroupBy(static featuring => featuring.Type))
        {
            GroupShape shape = group.Key switch { MapFeatureType.Daily => GroupShape.Day, MapFeatureType.Weekly => GroupShape.Week, _ => GroupShape.Default };
            Gallery.AddGroup(new(MFormat.Localize($"MapFeature.{group.Key}"), "", [.. group.Select(static featuring => featuring.Map!)]) { Shape = shape }, shape == GroupShape.Default ? Gallery.Container : highlights);
        }
    }

    [GeneratedTextKeys("MapFeature.")]
    static IEnumerable<string> Types => Enum.GetNames<MapFeatureType>().Skip(1);
}
