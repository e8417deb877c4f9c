namespace Mirevale.Services.Push;

public enum PushStatus
{
    Available,
    NotAvailable,   // the system doesn't support push notifications
    Unresolved,   // something is missing on this device
}
