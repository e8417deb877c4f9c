using Mirevale.Data.Records;
using Mirevale.LevelObjects.Props;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>A place where whoever plays the map puts a prop of his own.</summary>
public class MO_UserProp : MapObject
{
    const int MaxIndex = 10_000;

    public PropSpawnPoint PropSpawnpoint;

    /// <summary>Places of a map keep their props apart by it.</summary>
    public PropertyInt PropIndex { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        PropSpawnpoint.Index = PropIndex.Value;
    }

    public override void OnStartEditor()
    {
        base.OnStartEditor();
        PropSpawnpoint.Animate = false;
    }

    /// <summary>Or whatever is put in one place would stand in both.</summary>
    public override void OnCopied()
    {
        List<int> usedIndices = [.. Map.inst!.Objects.OfType<MO_UserProp>().Where(place => place != this).Select(static place => place.PropIndex.Value)];
        if (usedIndices.Contains(PropIndex.Value))
            PropIndex.SetValueWithoutNotification(usedIndices.Max() + 1);
    }

    /// <summary>In maps of older versions a copied place has the number of the other one. From now on each is its own, and what the player had put into both still stands in both.</summary>
    public static void SplitDuplicates(IEnumerable<MO_UserProp> places, List<MapProp> saved)
    {
        foreach (IGrouping<int, MO_UserProp> duplicates in places.GroupBy(static place => place.PropIndex.Value).Where(static duplicates => duplicates.Count() > 1))
        {
            MapProp? shared = saved.FindLast(record => record.SpawnpointId == duplicates.Key);
            foreach ((int i, MO_UserProp duplicate) in duplicates.Index())
            {
                int newIndex = duplicate.PropSpawnpoint.Index = duplicates.Key + (i + 1) * MaxIndex;
                if (shared != null && !saved.Exists(record => record.SpawnpointId == newIndex))
                    saved.Add(new() { SpawnpointId = newIndex, Type = shared.Type });
            }
        }
    }

    protected override void OnInit()
    {
        base.OnInit();
        PropIndex = CreateProperty(new PropertyInt("PropIndex", MRandom.Range(0, MaxIndex)));
    }
}
