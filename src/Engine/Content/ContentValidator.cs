using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Reads and builds all content and looks for empty fields. Logs an error for every mistake.</summary>
sealed class ContentValidator
{
    readonly NullabilityInfoContext _nullability = new();
    readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    public static List<string> Run()
    {
        var errors = new ConcurrentQueue<string>();
        Assets.RefreshIndex();
        EngineLog.Logged += Hear;
        try
        {
            new ContentValidator().ValidateAll();
        }
        finally
        {
            EngineLog.Logged -= Hear;
        }
        return [.. errors];

        void Hear(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
                errors.Enqueue(text);
        }
    }

    void ValidateAll()
    {
        foreach (AssetSource source in Assets.Index.All)
            Try(source.File.ToString(), () => Validate(source));
        foreach ((Type kind, string path) in Assets.AllGenerated)
            Try(path, () => ValidateGenerated(kind, path));
        foreach (Template template in Templates.All.Values)
            Try(template.Path, () => Validate(template.Path, template.Sample));
        foreach (IGrouping<string, AssetFile> scene in Assets.Index.Scenes)
            Validate(scene.First().ToString(), scene.Key, [.. (LevelFile.Build(scene.Key) ?? []).OfType<SceneObject>()]);
    }

    static void Try(string where, Action what)
    {
        try
        {
            what();
        }
        catch (Exception e)
        {
            EngineLog.Error($"{where}: {(e is NullReferenceException ? e : e.Message)}");
        }
    }

    void Validate(AssetSource source)
    {
        if (!Assets.Find(source.AssetType, source.Path, out object? asset) || asset is null)
            return;
        if (asset is TextAsset { Text: var text } && source.File.Extension == ".json")
            JToken.Parse(text);
        if (asset is Sound sound)
            _ = sound.Samples;
        if (asset is DataAsset)
            ReportEmptyFields($"{source.File}: ", asset);
    }

    void ValidateGenerated(Type kind, string path)
    {
        if (Assets.Find(kind, path, out object? asset) && asset is DataAsset)
            ReportEmptyFields($"{path}: ", asset);
    }

    void Validate(string file, string scene, SceneObject[] roots)
    {
        var validators = new List<ISceneValidatable>();
        foreach (SceneObject root in roots)
        {
            Validate(file, root);
            root.GetAllInChildren(validators, includeInactive: true);
            foreach (ISceneValidatable validator in validators)
                foreach (string error in validator.ValidateIn(scene, roots))
                    EngineLog.Error($"{file}: {error}");
        }
    }

    void Validate(string where, SceneObject o)
    {
        foreach (Component component in o.Components)
            ReportEmptyFields($"{where}: {component.Path}.", component);
        foreach (SceneObject child in o.Children)
            Validate(where, child);
    }

    /// <summary>Reports errors the object finds itself, and public non-nullable fields that neither code nor a file has set.</summary>
    void ReportEmptyFields(string where, object thing)
    {
        if (!_seen.Add(thing))
            return;
        if (thing is IValidatable own)
            foreach (string error in own.Validate())
                EngineLog.Error(where + error);
        foreach (FieldInfo field in thing.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.GetValue(thing) is { } value)
                ValidateValue(where + field.Name, value);
            else if (_nullability.Create(field).ReadState == NullabilityState.NotNull)
                EngineLog.Error($"{where}{field.Name} is empty.");
    }

    /// <summary>Validates lists and records along with the object that contains them. Everything else is validated on its own.</summary>
    void ValidateValue(string where, object value)
    {
        if (value is string or Destroyable || Assets.IsAssetType(value.GetType()))
            return;
        if (value is IEnumerable list)
            foreach ((int i, object item) in list.OfType<object>().Index())
                ValidateValue($"{where}[{i}]", item);
        else if (MarkedMember.Includes(value.GetType().Assembly))
            ReportEmptyFields(where + ".", value);
    }
}
