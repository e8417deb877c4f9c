using Mirevale.Ui.Layout;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>Today's map, and what else is worth a look.</summary>
public class WorkshopContainer_Featured : WorkshopContainer
{
    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_Featured;

    protected override void OnOpen() => Ask(static async () => (await Client.ListFeaturedMaps(new())).Value?.Featurings, Draw).Forget();

    void Draw(List<MapFeaturingDto>? featurings)
    {
        if (featurings is not { Count: > 0 })
        {
            Gallery.Draw(featurings == null ? NoAnswer() : new GroupModel("", MFormat.Localize("MapsListIsEmpty"), []));
            return;
        }
        Gallery.Clear();
        SceneObject best = Gallery.Container.Add(new SceneObject("best") { new Row { Spacing = 24 }, new Column { Spacing = 12 }, new OrientationLayout() });
        foreach (IGrouping<MapFeatureType, MapFeaturingDto> group in featurings.Where(static each => each.Map != null).DistinctBy(static each => each.Map!.Id).GroupBy(static each => each.Type))
        {
            GroupShape shape = group.Key switch { MapFeatureType.Daily => GroupShape.Day, MapFeatureType.Weekly => GroupShape.Week, _ => GroupShape.Usual };
            Gallery.Add(new(MFormat.Localize($"MapFeature.{group.Key}"), "", [.. group.Select(static each => each.Map!)]) { Shape = shape }, shape == GroupShape.Usual ? Gallery.Container : best);
        }
    }

    [GeneratedTextKeys("MapFeature.")]
    static IEnumerable<string> Types => Enum.GetNames<MapFeatureType>().Skip(1);
}
