namespace Mirevale.Data.Saving;

/// <summary>Makes a container ready after it is read and before it is written.</summary>
public abstract class DataContainerController(SaveDataContainerDescription description, DataContainer model, SaveDataControllerContext context)
{
    readonly EngineLogger _log = new("DataContainerController");

    /// <summary>Who holds back state of his own writes it into the model now.</summary>
    public event Action? OnBeforeSerializeEvent;
    public event Action? OnAfterSerializeEvent;
    public event Action? OnModelChanged;

    public SaveDataContainerDescription Description => description;

    public DataContainer ModelBase { get; private set; } = model;

    /// <summary>Neither its file nor the back-up could be read: the model began with the defaults.</summary>
    public bool WasLost { get; internal set; }

    /// <summary>Its file was damaged, and the back-up or what is left of it is in use. The damaged one is set aside.</summary>
    public bool WasRestored { get; internal set; }

    /// <summary>Its file holds more than this version knows. The whole of it is set aside.</summary>
    public bool IsNewer { get; internal set; }

    /// <summary>Since the last one that was written.</summary>
    public int FailedSaves { get; internal set; }

    /// <summary>In the system's words; null while nothing is wrong.</summary>
    public string? WhyNotSaved { get; internal set; }

    protected SaveDataControllerContext Context => context;

    public virtual void SetModel(DataContainer model)
    {
        ModelBase = model;
        OnModelChanged?.Invoke();
    }

    public virtual void OnAfterDeserialize() => OnAfterSerializeEvent?.Invoke();

    /// <summary>A subscriber that fails costs only what he would have written.</summary>
    public virtual void OnBeforeSerialize()
    {
        foreach (Action subscriber in Delegate.EnumerateInvocationList(OnBeforeSerializeEvent))
            try
            {
                subscriber();
            }
            catch (Exception exception)
            {
                _log.Error($"{Description.Id}: saved without what {subscriber.Target} adds\n{exception}");
            }
    }

    public virtual void Tick()
    {
    }
}
