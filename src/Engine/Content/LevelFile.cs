using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Builds the objects in a level file. Sets their values only once all objects exist, because they may refer to each other.</summary>
sealed class LevelFile
{
    sealed class Content { public JObject[] Objects = []; }

    readonly string _file;
    readonly Content _content;
    readonly Dictionary<string, SceneObject> _ids = [];
    readonly List<(SceneObject Object, JObject Values)> _builtObjects = [];

    LevelFile(AssetFile file)
    {
        _file = file.ToString();
        _content = new ValueReader(_file).Fill(new Content(), file.Json);
    }

    /// <summary>
    /// Builds a scene in small steps, without spawning it. A step that begins a root object returns that object; all other steps return null. If there is no
    /// such scene, the result itself is null.
    /// </summary>
    public static IEnumerable<SceneObject?>? Build(string scene)
    {
        AssetFile[] files = [.. Assets.Index.Scenes[scene]];
        if (files.Length != 1)
            EngineLog.Error(files.Length == 0 ? $"There is no scene '{scene}'." : $"There are several files for the scene '{scene}': {string.Join<AssetFile>(", ", files)}.");
        try
        {
            return files.Length == 0 ? null : new LevelFile(files[0]).BuildSteps();
        }
        catch (JsonException e)
        {
            EngineLog.Error($"{files[0]}: {e.Message}");
            return null;
        }
    }

    IEnumerable<SceneObject?> BuildSteps()
    {
        foreach (SceneObject? root in BuildObjects(_content.Objects, parent: null))
            yield return root;
        foreach ((SceneObject o, JObject values) in _builtObjects)
        {
            new ValueReader(_file, o.Path, _ids).Fill(values, key => Member.Find(o, key));
            yield return null;
        }
    }

    IEnumerable<SceneObject?> BuildObjects(JObject[] objects, SceneObject? parent)
    {
        foreach (JObject json in objects)
        {
            var definition = new LevelObject();
            if (BuildObject(json, definition) is not { } o)
                continue;
            parent?.Add(o);
            yield return parent is null ? o : null;
            foreach (SceneObject? child in BuildObjects(definition.Children, o))
                yield return child;
        }
    }

    /// <summary>Builds an object without its children. If that fails, logs an error and returns null.</summary>
    SceneObject? BuildObject(JObject json, LevelObject definition)
    {
        var reader = new ValueReader(_file, (json["id"] ?? json["name"] ?? json["template"])?.ToString());
        reader.Fill(definition, json);
        try
        {
            SceneObject o = definition.Build();
            _builtObjects.Add((o, definition.Set));
            if (definition.Id is not null && !_ids.TryAdd(definition.Id, o))
                reader.ReportError(json, "Another object in this file has the same ID.");
            return o;
        }
        catch (Exception e)
        {
            reader.ReportError(json, e.Message);
            return null;
        }
    }
}
