namespace Tolvar.Shared;

/// <summary>Provides the lists shared by the game and the server: player statistics, notifications and map tags.</summary>
public interface IReferences
{
    Descriptions<PlayerStatDescription> PlayerStats { get; }
    Descriptions<NotificationDescription> Notifications { get; }
    Descriptions<MapTagDescription> MapTags { get; }
}
