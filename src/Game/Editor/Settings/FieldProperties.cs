using System.Reflection;
using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Settings;

/// <summary>Turns an object's public fields into properties, so the editor's property rows can edit them.</summary>
static class FieldProperties
{
    /// <summary>Creates a property for each field, in order of declaration. Edits change the object immediately.</summary>
    public static List<Property> CreateAll(object target)
    {
        var properties = new List<Property>();
        foreach (FieldInfo field in target.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            Property property = CreateProperty(field, field.GetValue(target)!);
            property.NameLKey = field.GetCustomAttribute<LocalizedKeyAttribute>()?.Key ?? $"Field.Name.{field.Name}";
            if (field.GetCustomAttribute<DisplayIfAttribute>() is { } condition && target.GetType().GetField(condition.FieldName) is { } conditionField)
                property.ShouldDisplayInEditor = () => (bool)conditionField.GetValue(target)!;
            property.OnEdit += (_, stage) =>
            {
                if (stage == EditStage.End)
                    field.SetValue(target, property.GetValue());
            };
            properties.Add(property);
        }
        return properties;
    }

    static Property CreateProperty(FieldInfo field, object value)
    {
        var range = field.GetCustomAttribute<ValueRangeAttribute>();
        return value switch
        {
            bool boolValue => new PropertyBool(field.Name, boolValue),
            int number => new PropertyInt(field.Name, number, range == null ? null : ((int)range.Min, (int)range.Max)),
            float number => new PropertyFloat(field.Name, number, range == null ? null : (range.Min, range.Max)),
            Enum enumValue => new PropertyEnum(field.Name, enumValue, GetAllowedValues(enumValue)),
            List<string> stunts => new PropertyStunts(field.Name, stunts),
            _ => throw new NotSupportedException($"'{field.Name}' can't be edited."),
        };
    }

    /// <summary>Returns the weapons shown in the shop or the gadgets allowed in maps, plus "any" and "none". Null if all values are allowed.</summary>
    static Enum[]? GetAllowedValues(Enum enumValue) => enumValue switch
    {
        WeaponType => [.. Enum.GetValues<WeaponType>().Where(static type => Game.contentManager.WeaponInfos.Find(info => info.Type == type)?.DisplayInShop != false || type == WeaponType.Any).Cast<Enum>()],
        GadgetType => [.. Enum.GetValues<GadgetType>().Where(static type => Game.contentManager.GadgetInfos.Find(info => info.Type == type)?.CanBeUsedInMapEditor != false).Cast<Enum>()],
        _ => null,
    };
}
