namespace Tolvar.Shared;

public class NotificationDescription : IDescription, IIdentified
{
    public string Id { get; set; } = "";
    public string? ImageURL { get; set; }
}
