namespace Mirevale.Maps.Properties;

/// <summary>A list of stunts, by name.</summary>
public class PropertyStunts(string name, List<string> value) : Property<List<string>>(name, value)
{
    /// <summary>Not supported, because these lists belong to a map's rules, which are saved separately from its objects.</summary>
    public override void Write(TagCompound compound) => throw new NotSupportedException();

    public override void Read(TagCompound compound) => throw new NotSupportedException();
}
