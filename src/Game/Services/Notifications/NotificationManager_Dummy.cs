using Mirevale.Data;

namespace Mirevale.Services.Notifications;

/// <summary>Logs notifications instead of showing them. Used on desktops.</summary>
public class NotificationManager_Dummy : NotificationManager
{
    protected override void OnInit()
    {
    }

    protected override string Schedule_Internal(NotificationArgs args)
    {
        string id = Guid.NewGuid().ToString("N");
        _log.Info($"Schedule notification (Fake id: {id})\n{JsonUtils.Serializer.Serialize(args)}");
        return id;
    }

    protected override void CancelAllScheduled_Internal() => _log.Info("Cancel all");

    protected override void Cancel(string id) => _log.Info($"Cancel with id: {id}");
}
