namespace Mirevale.Services.Push;

public enum PushStatus
{
    Available,

    /// <summary>There is no such service on this system.</summary>
    NotAvailable,

    /// <summary>There should be one, but it lacks something.</summary>
    Unresolved,
}
