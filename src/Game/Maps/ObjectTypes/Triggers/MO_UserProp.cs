using Mirevale.Data.Records;
using Mirevale.LevelObjects.Props;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>A spot where people playing the map can place one of their own props.</summary>
public class MO_UserProp : MapObject
{
    const int MaxIndex = 10_000;

    public PropSpawnPoint PropSpawnpoint;

    /// <summary>Identifies the spot, so each spot can have a different prop.</summary>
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

    /// <summary>Gives the copy a new index. Otherwise, a prop placed in one of the two spots would appear in both.</summary>
    public override void OnCopied()
    {
        List<int> usedIndices = [.. Map.inst!.Objects.OfType<MO_UserProp>().Where(userProp => userProp != this).Select(static userProp => userProp.PropIndex.Value)];
        if (usedIndices.Contains(PropIndex.Value))
            PropIndex.SetValueWithoutNotification(usedIndices.Max() + 1);
    }

    /// <summary>Gives every spot its own index, because copied spots shared an index in older versions. If the player has placed a prop in such spots, all of them keep it.</summary>
    public static void SplitDuplicates(IEnumerable<MO_UserProp> userProps, List<MapProp> savedProps)
    {
        foreach (IGrouping<int, MO_UserProp> duplicates in userProps.GroupBy(static userProp => userProp.PropIndex.Value).Where(static duplicates => duplicates.Count() > 1))
        {
            MapProp? sharedProp = savedProps.FindLast(savedProp => savedProp.SpawnpointId == duplicates.Key);
            foreach ((int i, MO_UserProp duplicate) in duplicates.Index())
            {
                int newIndex = duplicate.PropSpawnpoint.Index = duplicates.Key + (i + 1) * MaxIndex;
                if (sharedProp != null && !savedProps.Exists(savedProp => savedProp.SpawnpointId == newIndex))
                    savedProps.Add(new() { SpawnpointId = newIndex, Type = sharedProp.Type });
            }
        }
    }

    protected override void OnInit()
    {
        base.OnInit();
        PropIndex = CreateProperty(new PropertyInt("PropIndex", MRandom.Range(0, MaxIndex)));
    }
}
