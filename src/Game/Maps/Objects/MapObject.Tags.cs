using Mirevale.Maps.Objects.Components;

namespace Mirevale.Maps.Objects;

/// <summary>As a compound of the map's file.</summary>
public partial class MapObject
{
    /// <summary>Beyond these, physics and drawing fail.</summary>
    const float Farthest = 100_000, SmallestScale = 0.01f, LargestScale = 1000;

    List<MapObjectComponent>? _components;

    public IReadOnlyList<MapObjectComponent> Components => _components ?? [];

    /// <summary>What still shakes from being placed stands still first, or it would be stored askew.</summary>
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
        compound.SetTag("Properties", List(_properties, static (property, entry) =>
        {
            property.Write(entry);
            entry.SetString("Property", property.Name);
        }));
        compound.SetTag("Components", List(Components, static (component, entry) => component.Write(entry)));
    }

    /// <summary>Whoever calls it applies the properties then. What the compound lacks keeps its value.</summary>
    public virtual void Read(TagCompound compound)
    {
        Id = compound.GetUUID("UUID");
        Object.Position = Safe(compound.GetVector2("Pos"));
        Object.Flipped = false;
        Object.Angle = Utils.ToSafeFloat(compound.GetFloat("Rot"), 0);
        Object.Scale = SafeScale(compound.GetVector2("Scale", Vector2.One));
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
                Map.inst!.Report($"Can't read property - it's name is null or empty! (property index: {i}, gameObject: {Object.Name})");
            else if (_properties.Find(property => property.Name == name) is { } property)
                property.Read(entry);
            else
                Map.inst!.Report($"Can't find property with name '{name}'! (property index: {i}, gameObject: {Object.Name})");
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
                Map.inst!.Report($"Unknown MapObjectComponentType '{type}'! (component index: {i}, gameObject: {Object.Name})");
            else if (MapObjectComponent.Create(type) is not { } component)
                Map.inst!.Report($"Type name 'C_{type}' is not found!");
            else
            {
                (_components ??= []).Add(component);
                component.Read(entry);
            }
        }
    }

    static TagList List<T>(IReadOnlyList<T> items, Action<T, TagCompound> write)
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

    protected static Vector2 Safe(Vector2 place) => new(Safe(place.X), Safe(place.Y));

    static float Safe(float place) => Math.Clamp(Utils.ToSafeFloat(place, 0), -Farthest, Farthest);

    /// <summary>As the map's file gives it back.</summary>
    internal static Vector2 SafeScale(Vector2 scale) => new(SafeScale(scale.X), SafeScale(scale.Y));

    protected static float SafeScale(float scale) =>
        MathF.CopySign(Math.Clamp(Math.Abs(Utils.ToSafeFloat(scale, 1)), SmallestScale, LargestScale), scale);
}
