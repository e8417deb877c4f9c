using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Tolvar.Shared;

/// <summary>A collection of named tags, in the order they were first set. Getters convert between number types, but otherwise throw if the stored tag has a different type.</summary>
public class TagCompound : TagBase
{
    // most compounds are placed objects with a few values: without an initial capacity, reading a large map takes 50% longer
    readonly OrderedDictionary<string, TagBase> _tags = new(8);

    public override TagType Type => TagType.Compound;

    public int KeyCount => _tags.Count;

    public bool HasKey(string key) => _tags.ContainsKey(key);

    public void Clear() => _tags.Clear();

    public void SetTag<T>(string key, T tag) where T : TagBase => _tags[key] = tag;

    public void RemoveTag(string key) => _tags.Remove(key);

    public T? GetTag<T>(string key, T? defaultValue = null) where T : TagBase =>
        !_tags.TryGetValue(key, out TagBase? tag) ? defaultValue : tag as T ?? throw new InvalidCastException($"'{key}' is {tag.Type}, not {typeof(T).Name[3..]}.");

    public bool GetTag<T>(string key, [NotNullWhen(true)] out T? result) where T : TagBase => (result = GetTag<T>(key)) != null;

    public void SetInt(string key, int value) => SetTag(key, new TagInt(value));

    public int GetInt(string key, int defaultValue = 0) => (int)(GetNumber(key) ?? defaultValue);

    public void SetFloat(string key, float value) => SetTag(key, new TagFloat(value));

    public float GetFloat(string key, float defaultValue = 0) => (float)(GetNumber(key) ?? defaultValue);

    public void SetBool(string key, bool value) => SetTag(key, new TagByte(value ? (byte)1 : (byte)0));

    public bool GetBool(string key, bool defaultValue = false) => GetTag(key, out TagByte? tag) ? tag.Value == 1 : defaultValue;

    public void SetString(string key, string value) => SetTag(key, new TagString(value));

    public string GetString(string key, string? defaultValue = null) => GetTag<TagString>(key)?.Value ?? defaultValue ?? "";

    public void SetUUID(string key, UUID value) => SetTag(key, new TagUUID(value));

    public UUID GetUUID(string key, UUID defaultValue = default) => GetTag<TagUUID>(key)?.Value ?? defaultValue;

    public void SetEnum<E>(string key, E value) where E : struct, Enum => SetInt(key, Convert.ToInt32(value));

    public E GetEnum<E>(string key, E defaultValue = default) where E : struct, Enum =>
        HasKey(key) ? (E)Enum.ToObject(typeof(E), GetInt(key)) : defaultValue;

    public TagList? GetList(string key, TagList? defaultValue = null) => GetTag(key, defaultValue);

    /// <summary>Returns the compounds in a list, or none if there is no such list.</summary>
    public IEnumerable<TagCompound> GetCompounds(string key)
    {
        TagList? list = GetList(key);
        for (int i = 0; i < list?.Count; i++)
            yield return list[i] as TagCompound ?? throw new InvalidCastException($"'{key}' contains a {list[i]!.Type} instead of a Compound.");
    }

    public void SetCompounds(string key, IEnumerable<ITagSerializable> items)
    {
        var list = new TagList(TagType.Compound);
        foreach (ITagSerializable item in items)
        {
            var compound = new TagCompound();
            item.Write(compound);
            list.Add(compound);
        }
        SetTag(key, list);
    }

    public void WriteSerializable(string key, ITagSerializable item)
    {
        var compound = new TagCompound();
        item.Write(compound);
        SetTag(key, compound);
    }

    /// <summary>Reads an item from a compound. If the key is missing, logs an error and leaves the item unchanged.</summary>
    public void ReadSerializable(string key, ITagSerializable item)
    {
        if (GetTag(key, out TagCompound? compound))
            item.Read(compound);
        else
            Log.Error("No tag found: " + key);
    }

    public override void Write(BinaryWriter writer)
    {
        foreach ((string name, TagBase tag) in _tags)
        {
            writer.Write((byte)tag.Type);
            if (tag.Type == TagType.End)
                continue;
            writer.Write(name);
            tag.Write(writer);
        }
        writer.Write((byte)TagType.End);
    }

    /// <summary>Reads all entries. If one can't be read, skips it and continues at the byte where reading failed.</summary>
    public override void Read(TagReader reader)
    {
        Clear();
        while ((TagType)reader.ReadByte() is var type and not TagType.End)
        {
            try
            {
                string name = reader.ReadString();
                _tags[name] = reader.ReadTag(type);
            }
            catch (Exception failure) when (reader.TrySkipEntry(failure))
            {
            }
        }
    }

    public override TagBase Copy()
    {
        var copy = new TagCompound();
        foreach ((string name, TagBase tag) in _tags)
            copy._tags[name] = tag.Copy();
        return copy;
    }

    public override void IterateTags(TagIterateArgs args)
    {
        base.IterateTags(args);
        foreach (TagBase tag in _tags.Values)
            tag.IterateTags(args);
    }

    public override string ToString() => nameof(TagCompound);

    /// <summary>Returns a number of any type, because maps may come from programs that don't distinguish 10 from 10.0. Bytes are excluded because they are booleans.</summary>
    double? GetNumber(string key) => GetTag<TagBase>(key) switch
    {
        null => null,
        TagInt tag => tag.Value,
        TagFloat tag => tag.Value,
        TagDouble tag => tag.Value,
        TagLong tag => tag.Value,
        TagShort tag => tag.Value,
        { Type: var type } => throw new InvalidCastException($"'{key}' is {type}, not a number."),
    };

    /// <summary>Formats the tree as indented text for debugging. Stops after 1001 tags.</summary>
    public static string PrettyPrint(TagCompound compound)
    {
        var text = new StringBuilder();
        int remainingTags = 1001;
        Print(compound, "");
        return text.ToString();

        void Print(TagBase tag, string indent)
        {
            remainingTags--;
            switch (tag)
            {
                case TagCompound inner:
                    text.AppendLine($"{indent}Compound {{");
                    foreach ((string key, TagBase child) in inner._tags.TakeWhile(_ => remainingTags > 0))
                    {
                        text.Append($"{indent}  {key}: ");
                        Print(child, indent + "  ");
                    }
                    text.AppendLine(indent + "}");
                    break;
                case TagList list:
                    text.AppendLine($"{indent}List [");
                    for (int i = 0; i < list.Count && remainingTags > 0; i++)
                        Print(list[i]!, indent + "  ");
                    text.AppendLine(indent + "]");
                    break;
                default:
                    text.AppendLine(tag.ToString());
                    break;
            }
        }
    }
}
