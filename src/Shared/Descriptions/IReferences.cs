namespace Tolvar.Shared;

/// <summary>Lists that the game and its backend share.</summary>
public interface IReferences
{
    Descriptions<PlayerStatDescription> PlayerStats { get; }
    Descriptions<NotificationDescription> Notifications { get; }
    Descriptions<MapTagDescription> MapTags { get; }
}
