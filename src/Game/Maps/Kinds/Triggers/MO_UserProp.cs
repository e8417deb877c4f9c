using Mirevale.LevelObjects.Props;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Kinds.Triggers;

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
        List<int> taken = [.. Map.inst!.Objects.OfType<MO_UserProp>().Where(place => place != this).Select(static place => place.PropIndex.Value)];
        if (taken.Contains(PropIndex.Value))
            PropIndex.SetValueWithoutNotification(taken.Max() + 1);
    }

    protected override void OnInit()
    {
        base.OnInit();
        PropIndex = CreateProperty(new PropertyInt("PropIndex", MRandom.Range(0, MaxIndex)));
    }
}
