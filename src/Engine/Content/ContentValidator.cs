using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Reads and builds all content and looks for empty fields. Logs an error for every mistake.</summary>
sealed class ContentValidator
{
    readonly NullabilityInfoContext _nullability = new();
    readonly HashSet<object> _visited = new(ReferenceEqualityComparer.Instance);

    public static List<string> Run()
    {
        var errors = new ConcurrentQueue<string>();
        Assets.RefreshIndex();
        EngineLog.Logged += OnLogged;
        try
        {
            new ContentValidator().ValidateAll();
        }
        finally
        {
            EngineLog.Logged -= OnLogged;
        }
        return [.. errors];

        void OnLogged(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
                errors.Enqueue(text);
        }
    }

    void ValidateAll()
    {
        foreach (AssetSource source in Assets.Index.All)
            LogExceptions(source.File.ToString(), () => Validate(source));
        foreach ((Type type, string path) in Assets.GeneratedKeys)
            LogExceptions(path, () => ValidateGenerated(type, path));
        foreach (Template template in Templates.All.Values)
            LogExceptions(template.Path, () => Validate(template.Path, template.Sample));
        foreach (IGrouping<string, AssetFile> scene in Assets.Index.Scenes)
            Validate(scene.First().ToString(), scene.Key, [.. (LevelFile.Build(scene.Key) ?? []).OfType<SceneObject>()]);
    }

    static void LogExceptions(string location, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            EngineLog.Error($"{location}: {(e is NullReferenceException ? e : e.Message)}");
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

    void ValidateGenerated(Type type, string path)
    {
        if (Assets.Find(type, path, out object? asset) && asset is DataAsset)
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

    void Validate(string location, SceneObject o)
    {
        foreach (Component component in o.Components)
            ReportEmptyFields($"{location}: {component.Path}.", component);
        foreach (SceneObject child in o.Children)
            Validate(location, child);
    }

    /// <summary>Reports the mistakes an object finds in itself, and its public non-nullable fields that neither code nor a file has set.</summary>
    void ReportEmptyFields(string location, object target)
    {
        if (!_visited.Add(target))
            return;
        if (target is IValidatable validatable)
            foreach (string error in validatable.Validate())
                EngineLog.Error(location + error);
        foreach (FieldInfo field in target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.GetValue(target) is { } value)
                ValidateValue(location + field.Name, value);
            else if (_nullability.Create(field).ReadState == NullabilityState.NotNull)
                EngineLog.Error($"{location}{field.Name} is empty.");
    }

    /// <summary>Validates a field's value if it is a list or a record. Objects, components and assets are validated separately.</summary>
    void ValidateValue(string location, object value)
    {
        if (value is string or Destroyable || Assets.IsAssetType(value.GetType()))
            return;
        if (value is IEnumerable list)
            foreach ((int i, object item) in list.OfType<object>().Index())
                ValidateValue($"{location}[{i}]", item);
        else if (MarkedMember.Includes(value.GetType().Assembly))
            ReportEmptyFields(location + ".", value);
    }
}
