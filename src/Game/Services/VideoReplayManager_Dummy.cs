namespace Mirevale.Services;

/// <summary>Where nobody looks.</summary>
public class VideoReplayManager_Dummy : VideoReplayManager;
