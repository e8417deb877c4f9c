using Mirevale.Maps.Objects.Components;

namespace Mirevale.Maps.Objects;

/// <summary>Reads and writes the object's data in map files.</summary>
public partial class MapObject
{
    const float MaxCoordinate = 100_000, MinScale = 0.01f, MaxScale = 1000;   // beyond these limits, physics and drawing fail

    List<MapObjectComponent>? _components;

    public IReadOnlyList<MapObjectComponent> Components => _components ?? [];

    /// <summary>Returns the object's data. Finishes any animation first, because an object that's still shaking after being placed would be saved at an angle.</summary>
    public TagCompound ToTag()
    {
        Tween.Complete(Object);
        var compound = new TagCompound();
        Write(compound);
        return compound;
    }

    public virtual void Write(TagCompound compound)
    {
        compound.SetEnum("Type", Info.Type);
        compound.SetUUID("UUID", Id);
        compound.SetVector2("Pos", Object.Position);
        compound.SetVector2("Scale", Object.Scale);
        compound.SetFloat("Rot", Utils.ClampAngle360(Object.Angle));
        compound.SetTag("Properties", ToTagList(_properties, static (property, entry) =>
        {
            property.Write(entry);
            entry.SetString("Property", property.Name);
        }));
        compound.SetTag("Components", ToTagList(Components, static (component, entry) => component.Write(entry)));
    }

    /// <summary>Reads the object's data. Missing properties keep their current values. Call <see cref="ApplyProperties"/> afterwards.</summary>
    public virtual void Read(TagCompound compound)
    {
        Id = compound.GetUUID("UUID");
        Object.Position = ClampPosition(compound.GetVector2("Pos"));
        Object.Flipped = false;
        Object.Angle = Utils.ToSafeFloat(compound.GetFloat("Rot"), 0);
        Object.Scale = ClampScale(compound.GetVector2("Scale", Vector2.One));
        ReadProperties(compound.GetList("Properties"));
        ReadComponents(compound.GetList("Components"));
    }

    void ReadProperties(TagList? entries)
    {
        for (int i = 0; i < entries?.Count; i++)
        {
            var entry = (TagCompound)entries[i]!;
            string name = entry.GetString("Property");
            if (name == "")
                Map.inst!.ReportError($"Can't read property - it's name is null or empty! (property index: {i}, gameObject: {Object.Name})");
            else if (_properties.Find(property => property.Name == name) is { } property)
                property.Read(entry);
            else
                Map.inst!.ReportError($"Can't find property with name '{name}'! (property index: {i}, gameObject: {Object.Name})");
        }
    }

    void ReadComponents(TagList? entries)
    {
        if (entries == null)
            return;
        _components = null;
        for (int i = 0; i < entries.Count; i++)
        {
            var entry = (TagCompound)entries[i]!;
            var type = entry.GetEnum<MapObjectComponentType>("Type");
            if (type == MapObjectComponentType.None)
                Map.inst!.ReportError($"Unknown MapObjectComponentType '{type}'! (component index: {i}, gameObject: {Object.Name})");
            else if (MapObjectComponent.Create(type) is not { } component)
                Map.inst!.ReportError($"Type name 'C_{type}' is not found!");
            else
            {
                (_components ??= []).Add(component);
                component.Read(entry);
            }
        }
    }

    static TagList ToTagList<T>(IReadOnlyList<T> items, Action<T, TagCompound> write)
    {
        var list = new TagList(TagType.Compound);
        foreach (T item in items)
        {
            var entry = new TagCompound();
            write(item, entry);
            list.Add(entry);
        }
        return list;
    }

    protected static Vector2 ClampPosition(Vector2 position) => new(ClampPosition(position.X), ClampPosition(position.Y));

    static float ClampPosition(float position) => Math.Clamp(Utils.ToSafeFloat(position, 0), -MaxCoordinate, MaxCoordinate);

    /// <summary>Limits a scale to the range map files allow.</summary>
    internal static Vector2 ClampScale(Vector2 scale) => new(ClampScale(scale.X), ClampScale(scale.Y));

    protected static float ClampScale(float scale) =>
        MathF.CopySign(Math.Clamp(Math.Abs(Utils.ToSafeFloat(scale, 1)), MinScale, MaxScale), scale);
}
