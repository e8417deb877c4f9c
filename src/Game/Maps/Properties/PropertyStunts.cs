namespace Mirevale.Maps.Properties;

/// <summary>The ids of some stunts.</summary>
public class PropertyStunts(string name, List<string> value) : Property<List<string>>(name, value)
{
    /// <summary>They belong to the rules of a map, not to its objects.</summary>
    public override void Write(TagCompound compound) => throw new NotSupportedException();

    public override void Read(TagCompound compound) => throw new NotSupportedException();
}
