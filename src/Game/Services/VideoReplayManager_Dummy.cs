namespace Mirevale.Services;

/// <summary>For systems without a recorder.</summary>
public class VideoReplayManager_Dummy : VideoReplayManager;
