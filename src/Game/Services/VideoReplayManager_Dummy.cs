namespace Mirevale.Services;

public class VideoReplayManager_Dummy : VideoReplayManager;
