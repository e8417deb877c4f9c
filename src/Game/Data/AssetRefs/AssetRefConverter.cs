using Newtonsoft.Json;

namespace Mirevale.Data.AssetRefs;

/// <summary>Reads asset references from JSON. Throws if the asset doesn't exist, so broken references are found as soon as their file is loaded.</summary>
sealed class AssetRefConverter : JsonConverter<AssetRef>
{
    public override AssetRef ReadJson(JsonReader reader, Type type, AssetRef? existing, bool hasExisting, JsonSerializer serializer)
    {
        var reference = (AssetRef)Activator.CreateInstance(type)!;
        reference.path = reader.Value as string ?? "";
        return reference.IsEmpty || reference.Exists
            ? reference
            : throw new FormatException($"There is no {type.GenericTypeArguments[0].Name} '{reference.path}'.");
    }

    public override void WriteJson(JsonWriter writer, AssetRef? value, JsonSerializer serializer) => writer.WriteValue(value?.path);
}
