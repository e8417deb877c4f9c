namespace Mirevale.Services.Replays;

/// <summary>Where nobody looks.</summary>
public class VideoReplayManager_Dummy : VideoReplayManager;
