namespace Mirevale.Data.Saving;

/// <summary>Prepares the contents of a save file after loading and before saving.</summary>
public abstract class DataContainerController(SaveDataContainerDescription description, DataContainer model, SaveDataControllerContext context)
{
    readonly EngineLogger _log = new("DataContainerController");

    /// <summary>Raised before saving, so subscribers can update their part of the save.</summary>
    public event Action? OnBeforeSerializeEvent;
    public event Action? OnAfterSerializeEvent;
    public event Action? OnModelChanged;

    public SaveDataContainerDescription Description => description;

    public DataContainer ModelBase { get; private set; } = model;

    /// <summary>Whether the player had to start over because neither the save nor its backup could be read.</summary>
    public bool WasLost { get; internal set; }

    /// <summary>Whether the save was damaged and had to be restored. The damaged file is kept under another name.</summary>
    public bool WasRestored { get; internal set; }

    /// <summary>Whether the save contains data this version of the game doesn't know. A copy is kept under another name.</summary>
    public bool IsFromNewerVersion { get; internal set; }

    public int FailedSaveCount { get; internal set; }   // since the last successful save
    public string? SaveError { get; internal set; }   // the system's error message; null while saving works

    protected SaveDataControllerContext Context => context;

    public virtual void SetModel(DataContainer model)
    {
        ModelBase = model;
        OnModelChanged?.Invoke();
    }

    public virtual void OnAfterDeserialize() => OnAfterSerializeEvent?.Invoke();

    /// <summary>Lets all subscribers update their part of the save. If one of them fails, the others still run.</summary>
    public virtual void OnBeforeSerialize()
    {
        foreach (Action subscriber in Delegate.EnumerateInvocationList(OnBeforeSerializeEvent))
            try
            {
                subscriber();
            }
            catch (Exception exception)
            {
                _log.Error($"Saving '{Description.Id}' without the latest data from {subscriber.Target}, which failed:\n{exception}");
            }
    }

    public virtual void Tick()
    {
    }
}
