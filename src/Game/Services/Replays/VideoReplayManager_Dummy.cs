namespace Mirevale.Services.Replays;

/// <summary>Used when the game runs without a window.</summary>
public class VideoReplayManager_Dummy : VideoReplayManager;
