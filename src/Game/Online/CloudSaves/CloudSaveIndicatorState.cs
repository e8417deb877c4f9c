namespace Mirevale.Online.CloudSaves;

public enum CloudSaveIndicatorState { SyncIn, SyncOut_Success, SyncOut_Failed }
