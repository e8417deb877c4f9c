using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Reads and builds all that there is, and looks for what was left empty. Every mistake is an error line.</summary>
sealed class ContentCheck
{
    readonly NullabilityInfoContext _nullability = new();
    readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    public static List<string> Run()
    {
        var errors = new ConcurrentQueue<string>();
        Assets.LookAnew();
        EngineLog.Heard += Hear;
        try
        {
            new ContentCheck().LookAtAll();
        }
        finally
        {
            EngineLog.Heard -= Hear;
        }
        return [.. errors];

        void Hear(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
                errors.Enqueue(text);
        }
    }

    void LookAtAll()
    {
        foreach (AssetSource source in Assets.Index.All)
            Try(source.File.ToString(), () => LookAt(source));
        foreach ((Type kind, string path) in Assets.AllMade)
            Try(path, () => LookAtMade(kind, path));
        foreach (Template template in Templates.All.Values)
            Try(template.Path, () => LookAt(template.Path, template.Sample));
        foreach (IGrouping<string, AssetFile> scene in Assets.Index.Scenes)
            LookAt(scene.First().ToString(), scene.Key, [.. (LevelFile.Build(scene.Key) ?? []).OfType<SceneObject>()]);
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

    void LookAt(AssetSource source)
    {
        if (!Assets.Find(source.Kind, source.Path, out object? asset) || asset is null)
            return;
        if (asset is TextAsset { Text: var text } && source.File.Ending == ".json")
            JToken.Parse(text);
        if (asset is Sound sound)
            _ = sound.Samples;
        if (asset is DataAsset)
            LookForEmpty($"{source.File}: ", asset);
    }

    void LookAtMade(Type kind, string path)
    {
        if (Assets.Find(kind, path, out object? asset) && asset is DataAsset)
            LookForEmpty($"{path}: ", asset);
    }

    void LookAt(string file, string scene, SceneObject[] roots)
    {
        var judges = new List<ISceneChecked>();
        foreach (SceneObject root in roots)
        {
            LookAt(file, root);
            root.AllBelow(judges, inactive: true);
            foreach (ISceneChecked judge in judges)
                foreach (string mistake in judge.MistakesIn(scene, roots))
                    EngineLog.Error($"{file}: {mistake}");
        }
    }

    void LookAt(string where, SceneObject o)
    {
        foreach (Component component in o.Components)
            LookForEmpty($"{where}: {component.Path}.", component);
        foreach (SceneObject child in o.Children)
            LookAt(where, child);
    }

    /// <summary>A public field that may not be null must have been filled, by code or by a file.</summary>
    void LookForEmpty(string where, object thing)
    {
        if (!_seen.Add(thing))
            return;
        if (thing is IChecked own)
            foreach (string mistake in own.Mistakes())
                EngineLog.Error(where + mistake);
        foreach (FieldInfo field in thing.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.GetValue(thing) is { } value)
                LookInto(where + field.Name, value);
            else if (_nullability.Create(field).ReadState == NullabilityState.NotNull)
                EngineLog.Error($"{where}{field.Name} is empty.");
    }

    /// <summary>Lists and records belong to whoever holds them; all else has its own turn.</summary>
    void LookInto(string where, object value)
    {
        if (value is string or Living || Assets.IsKind(value.GetType()))
            return;
        if (value is IEnumerable list)
            foreach ((int i, object item) in list.OfType<object>().Index())
                LookInto($"{where}[{i}]", item);
        else if (Marked.Includes(value.GetType().Assembly))
            LookForEmpty(where + ".", value);
    }
}
