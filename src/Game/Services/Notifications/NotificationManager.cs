using Mirevale.Data;
using Newtonsoft.Json;

namespace Mirevale.Services.Notifications;

/// <summary>Schedules notifications and saves their IDs, so they can still be cancelled after a restart. Logs exceptions instead of throwing them.</summary>
public abstract class NotificationManager : INotificationManager
{
    public const string PlayerPrefsStoreKey = "Notifications";

    protected readonly ILog _log;
    NotificationsData _data = new();

    protected NotificationManager() => _log = new EngineLogger(GetType().Name);

    public void Init()
    {
        Load();
        OnInit();
    }

    public void Schedule(NotificationArgs args)
    {
        args = args with { FireTime = args.FireTime.ToUniversalTime() };
        if (!_data.IdsByTag.TryGetValue(args.Tag, out List<string>? ids))
            _data.IdsByTag[args.Tag] = ids = [];
        try
        {
            ids.Add(Schedule_Internal(args));
            Save();
        }
        catch (Exception e)
        {
            _log.Error($"Failed to schedule notification JSON:\n{JsonUtils.Serializer.Serialize(args)}\nException: {e}");
        }
    }

    public void CancelWithTag(string tag)
    {
        if (!_data.IdsByTag.TryGetValue(tag, out List<string>? ids))
            return;
        try
        {
            ids.ForEach(Cancel);
        }
        catch (Exception e)
        {
            _log.Error($"Failed to cancel notifications with tag '{tag}': {e}");
        }
        ids.Clear();
        Save();
    }

    public void CancelAllScheduled()
    {
        try
        {
            CancelAllScheduled_Internal();
        }
        catch (Exception e)
        {
            _log.Error($"Failed to clear all notifications: {e}");
        }
        _data.IdsByTag.Clear();
    }

    protected abstract void OnInit();

    /// <summary>Passes a notification to the system and returns the notification's ID.</summary>
    protected abstract string Schedule_Internal(NotificationArgs args);

    protected abstract void CancelAllScheduled_Internal();

    protected abstract void Cancel(string id);

    void Load()
    {
        try
        {
            _data = JsonConvert.DeserializeObject<NotificationsData>(Prefs.Text(PlayerPrefsStoreKey), JsonUtils.Serializer.Settings) ?? new();
        }
        catch (Exception e)
        {
            _log.Error($"Can't parse! Exception: {e}");
            _data = new();
        }
    }

    void Save()
    {
        Prefs.Set(PlayerPrefsStoreKey, JsonUtils.Serializer.Serialize(_data));
        Prefs.Save();
    }
}
