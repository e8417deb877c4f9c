namespace Mirevale.Services.Replays;

/// <summary>Records nothing. Used when the game runs without a window.</summary>
public class VideoReplayManager_Dummy : VideoReplayManager;
