namespace Mirevale.Core.Singletons;

/// <summary>A singleton component. On first use, it is found in the loaded scenes or created.</summary>
public abstract class SinglentonComponent<T> : Component where T : SinglentonComponent<T>, new()
{
    const string AutoCreatedRootName = "AutoSinglentons";

    static T? _instance;

    static SinglentonComponent() => Loop.EngineStarted += static () => _instance = null;

    public static T instance => InstanceIfExist ?? Create();
    public static T? InstanceIfExist => _instance.Exists() ? _instance : _instance = Find();   // null if there is none

    public static void ActivateSinglentonInstance() => _ = instance;

    /// <summary>If false, this object is never used as the singleton instance.</summary>
    public virtual bool isSinglentonObject => true;

    protected override void OnCreated()
    {
        if (!isSinglentonObject)
            return;
        if (_instance.Exists() && _instance != this)
            EngineLog.Error($"More than one instance of SinglentonComponent{typeof(T).Name}");
        else
            _instance = (T)this;
    }

    static T? Find() => Scenes.All<T>().Find(component => component.isSinglentonObject);

    static T Create()
    {
        EngineLog.Warn($"Create singlenton : {typeof(T).FullName}");
        SceneObject root = Scenes.FindObject(AutoCreatedRootName) ?? Scenes.Persistent.Add(new SceneObject(AutoCreatedRootName));
        _instance = new T();
        root.Add(new SceneObject(typeof(T).Name) { _instance });
        return _instance;
    }
}
